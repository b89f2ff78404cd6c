using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// <summary>The furniture that the writer of a letter gets. By the gift's number, its card has another ground and another sign.</summary>
public class LetterGiftUI : Component
{
    const string GiftBaseEffectPath = "Live/UI/Letter/ui_letter_present";

    ImageBundleHelper m_giftImage;
    Text m_giftText;
    Image m_baseImage,
        m_cornerImage;
    Transform m_effectRoot;
    Color[] m_Grounds;
    Sprite[] m_Signs;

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

    public void Set(int giftIndex, int giftId)
    {
        m_baseImage.Color = m_Grounds[giftIndex % m_Grounds.Length];
        m_cornerImage.Sprite = m_Signs[giftIndex % m_Signs.Length];
        var gift = MasterDataManager.I.FindMyRoomObject((uint)giftId);
        m_giftText.Value = gift?.Name ?? "";
        m_giftImage.Load($"MyRoom/Object/Thumb/{giftId}");
    }
}
