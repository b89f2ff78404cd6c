using Brevant;
using Quorix.SimpleEvent;

/// <summary>An item that works just now: its picture, and the time that is left.</summary>
public class UIUsedItem : Component
{
    public enum Event
    {
        /// <summary>With the item.</summary>
        OnClick = 0,
    }

    public const string TimeFormat = @"mm\:ss";
    static readonly NameId CloseState = "Close";

    Text m_TimerText;
    Button m_Btn;
    ImageBundleHelper m_IconHelper;
    AnimEventReceiver m_AnimReceiver;

    [NonSerialized]
    public IRoboUsedItem UsedItem;

    public void Initialize(IRoboUsedItem item, IDispatcher dispatcher)
    {
        UsedItem = item;
        m_TimerText.Color = item.GetColor();
        m_Btn.Clicked += () => dispatcher.Dispatch(Event.OnClick, item);
        var (path, name) = item.GetIconAssetPath();
        m_IconHelper.Load(path, name);
    }

    protected override void OnFrame() => m_TimerText.Value = UsedItem.GetRemain().ToString(TimeFormat);

    /// <summary>Plays the end of the sign, which then destroys itself.</summary>
    public void Close()
    {
        m_AnimReceiver.SetTrigger(moment =>
        {
            if (moment == "Closed")
                Object.Destroy();
        });
        Object.Get<Animator>()!.Play(CloseState, 0, 0);
    }
}
