using Brevant;
using Brevant.Net;

/// A line that comes and goes by itself.
public class UIMapMessage : Component
{
    const string MESSAGE_END_TRIGGER = "MessageEnd";

    public class Param
    {
        public string Message = "";

        /// 0 for none.
        public int ConsumeItemId;
        public bool IsFishing;
    }

    Text m_Message;
    SceneObject m_FishingIcon;
    ImageBundleHelper m_ItemIconHelper;
    AnimEventReceiver m_AnimEventReceiver;

    public void Init(Action onComplete)
    {
        m_FishingIcon.ActiveSelf = false;
        m_AnimEventReceiver.UpdateTrigger(name =>
        {
            if (name == MESSAGE_END_TRIGGER)
                onComplete();
        });
    }

    public void Setup(Param param)
    {
        m_Message.Value = param.Message;
        m_FishingIcon.ActiveSelf = param.IsFishing;
        var hasItem = param.ConsumeItemId > 0;
        m_ItemIconHelper.Object.ActiveSelf = hasItem;
        if (hasItem)
            m_ItemIconHelper.Load(
                CommonItem.GetItemIconExternalPath(CommonItemType.ConsumableItem, param.ConsumeItemId, 0),
                CommonItem.GetItemIconName(CommonItemType.ConsumableItem, param.ConsumeItemId, 0)
            );
    }
}
