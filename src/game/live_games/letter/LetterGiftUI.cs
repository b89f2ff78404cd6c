using Brevant.Share;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// <summary>The furniture that the writer of a letter gets. Its card has another ground for each gift, and another sign for each kind of theme too.</summary>
public class LetterGiftUI : Component
{
    const string GiftBaseEffectPath = "Live/UI/Letter/ui_letter_present",
        BaseFormat = "Hagaki_panel_{0}",
        CornerFormat = "Hagaki_panelicon_{0}_{1}";

    ImageBundleHelper m_giftImage;
    Text m_giftText;
    Image m_baseImage,
        m_cornerImage;
    Transform m_effectRoot;
    AtlasSpriteSetter? m_baseImageSetter,
        m_cornerImageSetter;

    /// <summary>Loads the effect that plays each time the card shows.</summary>
    public void Setup() =>
        ResourceManager
            .I.Load<SceneObject>(GiftBaseEffectPath)
            .AddOwner(this)
            .ToFuture()
            .ObserveSuccess(effect =>
            {
                if (this.Exists())
                    effect.Copy(m_effectRoot);
            });

    /// <summary>The first gift has the index 0.</summary>
    public void Set(string cornerName, int giftIndex, int giftId, string giftName)
    {
        m_baseImageSetter ??= new AtlasSpriteSetter(AtlasType.LiveLetter, m_baseImage, isNativeSize: true);
        m_baseImageSetter.Set(string.Format(BaseFormat, giftIndex + 1));
        m_cornerImageSetter ??= new AtlasSpriteSetter(AtlasType.LiveLetter, m_cornerImage, isNativeSize: true);
        m_cornerImageSetter.Set(string.Format(CornerFormat, cornerName, giftIndex + 1));
        m_giftText.Value = giftName;
        m_giftImage.Load($"MyRoom/Object/Thumb/{giftId}");
    }
}
