/*
 * Fills a message line with its text and an optional picture, of an item or of fishing. Init links
 * the end of the line's animation to the caller's callback, and Setup sets the content; neither
 * starts the animation.
 */
using Brevant;
using Brevant.Net;

/// <summary>A line that comes and goes by itself.</summary>
public class UIMapMessage : Component
{
    const string MESSAGE_END_TRIGGER = "MessageEnd";

    public class Param
    {
        public string Message = "";

        /// <summary>The item whose picture is shown; 0 for none.</summary>
        public int ConsumeItemId;
        public bool IsFishing;
    }

    Text m_Message;
    Sprite m_FishingIcon;
    Color m_FishingColor;
    ImageBundleHelper m_ItemIconHelper;
    AnimEventReceiver m_AnimEventReceiver;

    public void Init(Action onComplete)
    {
        // Triggers with other names are ignored, so onComplete runs only at the message's end.
        m_AnimEventReceiver.UpdateTrigger(name =>
        {
            if (name == MESSAGE_END_TRIGGER)
                onComplete();
        });
    }

    public void Setup(Param param)
    {
        m_Message.Value = param.Message;
        var hasItem = param.ConsumeItemId > 0;
        m_ItemIconHelper.Object.ActiveSelf = hasItem || param.IsFishing;
        var icon = m_ItemIconHelper.Object.Get<Image>()!;
        // An item's picture keeps its own colours, while the fishing icon is tinted. If both are
        // asked for, the item decides the colour and its picture is requested last.
        icon.Color = hasItem ? Color.White : m_FishingColor;
        if (param.IsFishing)
            icon.Sprite = m_FishingIcon;
        if (hasItem)
            m_ItemIconHelper.Load(
                CommonItem.GetItemIconExternalPath(CommonItemType.ConsumableItem, param.ConsumeItemId, 0),
                CommonItem.GetItemIconName(CommonItemType.ConsumableItem, param.ConsumeItemId, 0)
            );
    }
}
