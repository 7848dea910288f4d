import { useState } from 'react';
import { Image } from 'react-native';
import { MaybeTap } from '../atoms/MaybeTap';
import type { HtmlPicture } from './readHtml';

/** As wide as the text around it. The height is set once the picture has loaded. */
export function HtmlImage({
  picture,
  description,
  link,
  openLink,
}: HtmlPicture & { openLink: (link: string) => void }) {
  const [aspectRatio, setAspectRatio] = useState(2);
  return (
    <MaybeTap testID={`link_${link}`} onPress={link ? () => openLink(link) : undefined}>
      <Image
        source={{ uri: picture }}
        accessibilityLabel={description}
        resizeMode="contain"
        onLoad={() => Image.getSize(picture, (width, height) => height && setAspectRatio(width / height))}
        style={{ width: '100%', aspectRatio, borderRadius: 8 }}
      />
    </MaybeTap>
  );
}
