/**
 * The routes of the root stack with their parameters. Each screen group adds its own, beside its screens:
 *
 *     declare module '@/app/shared/routes' {
 *       interface RouteParams { Login: { emailConfirmed?: boolean } | undefined }
 *     }
 *
 * A name that no group has declared doesn't compile, so that no button can open a missing route.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the groups fill it.
export interface RouteParams {}

export type RouteName = keyof RouteParams & string;

/** The parameters are optional if the route can be opened without any. */
export type RouteArguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]];
