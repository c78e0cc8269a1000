/** Recolours one layer of an animation. */
export const changeColorLottie = (keypath: string, color: string) => ({ keypath, color });
