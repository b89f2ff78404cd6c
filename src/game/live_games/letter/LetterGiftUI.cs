namespace Brevant.Live.Service;

/// <summary>The furniture that the writer of a letter gets.</summary>
public class LetterGiftUI : Component
{
    ImageBundleHelper m_giftImage;
    Text m_giftText;

    public void Set(int giftId)
    {
        var gift = MasterDataManager.I.FindMyRoomObject((uint)giftId);
        m_giftText.Value = gift?.Name ?? "";
        m_giftImage.Load($"MyRoom/Object/Thumb/{giftId}");
    }
}
