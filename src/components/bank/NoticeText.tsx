import { TextView } from '@zelto/norvela';

export function NoticeText({ title, description }: { title: string; description: string }) {
  return (
    <>
      <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {description}
      </TextView>
    </>
  );
}
