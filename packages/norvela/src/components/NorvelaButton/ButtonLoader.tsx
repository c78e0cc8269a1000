import { Lottie } from '../../animations/Lottie';
import { ringAnimations } from '../../animations/ringDocument';
import { getWhiteTextColor } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import type { ButtonType } from './buttonTypes';
import { changeColorLottie } from './changeColorLottie';

export function ButtonLoader({ type, size }: { type: ButtonType; size: number }) {
  const { theme, themeType } = useTheme();
  const { textColor } = theme;
  const frontRingColor = type === 'PRIMARY' ? textColor[getWhiteTextColor(themeType)] : textColor.primary;

  return (
    <Lottie
      lottieProps={{
        source: ringAnimations.Loader,
        autoPlay: true,
        loop: true,
        style: { width: size, height: size },
        colorFilters: [
          changeColorLottie('green ring 1', frontRingColor),
          changeColorLottie('flamingo ring 3', textColor.primary),
          changeColorLottie('flamingo ring 2', textColor.primary),
          changeColorLottie('flaming ring 1', textColor.primary),
        ],
      }}
    />
  );
}
