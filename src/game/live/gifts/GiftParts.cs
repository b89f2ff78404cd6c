/*
 * Fills the small widgets that describe a gift: its term, rarity, prefecture, abilities and level.
 * The components are independent of each other; the owner of each passes in the data, and calls
 * again when it changes. Only the widget references are kept as fields, so what is shown is the
 * result of the latest call.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Shows until when an item is available.</summary>
public class UILiveGiftLimitedBanner : Component
{
    Text m_Term;

    public void Setup(DateTime? end)
    {
        // Without an end date the whole banner is hidden and the old text stays in it unseen.
        Object.ActiveSelf = end is not null;
        if (end is { } day)
            m_Term.Value = MessageDataManager.I.GetMessage(
                MessageId.LiveData.GiftConfirmLimitedItemTermFormat,
                day.Month,
                day.Day
            );
    }
}

/// <summary>Shows a gift's rarity as stars.</summary>
public class UIGiftRaritySlot : Component
{
    [Serializable]
    public class Slot
    {
        public SceneObject EmptySlot;
        public SceneObject FillSlot;
    }

    Slot[] m_Slot = [];

    public void Set(int value)
    {
        Object.ActiveSelf = value >= 1;
        // With 5 slots and a value of 3, slots 0 to 2 are filled and 3 and 4 empty. A value above
        // the number of slots fills them all.
        for (var i = 0; i < m_Slot.Length; i++)
        {
            m_Slot[i].FillSlot.ActiveSelf = i < value;
            m_Slot[i].EmptySlot.ActiveSelf = i >= value;
        }
    }
}

/// <summary>Shows the prefecture of a gift.</summary>
public class UIGiftPrefectureParts : Component
{
    Text m_nameText;
    Image m_backgroundImage;

    public void Setup(GiftItemBook? book)
    {
        // A book without `LocalInfo` is looked up with the default area; the part is shown only if
        // a prefecture is found.
        var prefecture = book is null ? null : MasterDataManager.I.FindPrefecture(book.LocalInfo?.AreaType ?? default);
        Object.ActiveSelf = prefecture is not null;
        if (prefecture is null)
            return;
        m_nameText.Value = prefecture.AreaName;
        m_backgroundImage.Color = prefecture.RegionColor;
    }
}

/// <summary>Shows a gift's abilities.</summary>
public class UIGiftTagParts : Component
{
    /// <summary>
    /// `D2` pads the number to two digits: a tag with the value 3 reads the message
    /// `GiftItemTag_03`.
    /// </summary>
    const string TagNameFormat = "GiftItemTag_{0:D2}";

    [Serializable]
    public class Item
    {
        public SceneObject Root;
        public Text Text;
    }

    Item[] m_items = [];

    public void Setup(GiftItemTag[]? tags)
    {
        for (var i = 0; i < m_items.Length; i++)
        {
            // A comparison with null is false, so null `tags` hide each item. Tags beyond the last
            // item aren't shown.
            m_items[i].Root.ActiveSelf = i < tags?.Length;
            if (i < tags?.Length)
                m_items[i].Text.Value = MessageDataManager.I.GetMessage(string.Format(TagNameFormat, (int)tags[i]));
        }
    }
}

/// <summary>Shows the level of a gift. A tap opens an explanation.</summary>
public class UILiveGiftLevel : Component
{
    const string AssetPath_GiftLevelDialog = "UI/Gift/UILiveGiftLevelTipsDialog";

    Text m_LevelText;
    Button? m_OpenDialogButton;

    protected override void OnCreated()
    {
        if (m_OpenDialogButton.Exists())
            m_OpenDialogButton.Clicked += () =>
                UIManager.I.OpenImageDialog(
                    AssetPath_GiftLevelDialog,
                    null,
                    MessageDataManager.I.GetMessage(MessageId.CommonData.GiftLevelTipsDialog)
                );
    }

    public void SetLevel(UserGiftItemBook progress)
    {
        if (progress.IsLevelMax)
            SetLevelMax();
        else
            SetLevel(progress.GiftItemLevelGauge.Level.ToString());
    }

    /// <summary>
    /// Null keeps the text that is already there.
    /// </summary>
    public void SetLevel(string? text) => m_LevelText.Value = text ?? m_LevelText.Value;

    public void SetLevelMax() => SetLevel(MessageDataManager.I.GetMessage(MessageId.CommonData.GiftLevelMax));
}
