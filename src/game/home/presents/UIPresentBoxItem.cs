/*
 * Fills one row of the present box, either as a present to receive or as an entry of the history.
 * `UpdateData` stores the present and the callback, and a tap on the button hands that present
 * back to the list.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A present, or what was one.</summary>
public class UIPresentBoxItem : Component
{
    ImageBundleHelper m_IconImage;
    Text m_NameText;
    Text m_DescText;
    Text m_AmountText;
    Text m_RemainText;
    Button m_ReceiveButton;

    [NonSerialized]
    UserPresent m_Present;
    Action<UserPresent>? m_OnReceive;

    public void UpdateData(UserPresent present, bool isPresent, bool isOverAmount, Action<UserPresent> onReceive)
    {
        m_Present = present;
        m_OnReceive = onReceive;
        m_IconImage.LoadItem(present.Item);
        m_NameText.Value = present.Item.Name;
        m_AmountText.Value = MessageDataManager.I.GetMessage(
            MessageId.CommonData.AmountCrossFormat,
            present.Item.Amount
        );
        m_DescText.Value = present.Message;
        // The first case that fits wins: the date for the history, then the note that the bag is
        // full, then the days left, else nothing. With 2.5 days to go the player sees 3, with five
        // hours 1.
        m_RemainText.Value =
            !isPresent ? $"{present.CreatedAt:yyyy/MM/dd HH:mm}"
            : isOverAmount ? MessageDataManager.I.GetMessage(MessageId.MapData.ShopBagFull)
            : present.ExpireAt is { } end
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.PresentExpiredFormat, GetRemainDay(end))
            : "";
        m_ReceiveButton.Object.ActiveSelf = isPresent;
        // Moves the amount into the room of the hidden button. The shift adds up, so a history row
        // is filled once per copy.
        if (!isPresent)
            m_AmountText.Box.Anchored += new Vector2(m_ReceiveButton.Box.Size.X, 0);
        m_ReceiveButton.Interactable = !isOverAmount;
    }

    /// <summary>Returns the days that are left; the last one counts as 1.</summary>
    static int GetRemainDay(DateTime end) => (int)(end - TimeManager.I.CurrentTime).TotalDays + 1;

    public void OnClickReceive() => m_OnReceive?.Invoke(m_Present);
}
