using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>One of the starts of the ladder.</summary>
public class AmidaSelectButton : Component
{
    Button m_Button;
    SceneObject m_SelectedButton;

    [NonSerialized]
    int m_ButtonIndex;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        OnClick = 0,
    }

    public record SelectParam(int SelectIndex);

    public void Initialize(IDispatcher dispatcher)
    {
        if (m_Dispatcher is not null)
            return;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_Button.Clicked += () =>
        {
            SetSelected(true);
            dispatcher.Dispatch(Event.OnClick, new SelectParam(m_ButtonIndex));
        };
    }

    public void Setup(int index)
    {
        m_ButtonIndex = index;
        SetSelected(false);
        Object.ActiveSelf = true;
    }

    [EventHandler(Event.OnClick)]
    void OnClick(SelectParam param)
    {
        if (param.SelectIndex != m_ButtonIndex)
            SetSelected(false);
    }

    [EventHandler(AmidaUI.Event.TimeUp)]
    void DisableButton() => m_Button.Interactable = false;

    void SetSelected(bool isSelected)
    {
        m_Button.Interactable = !isSelected;
        m_SelectedButton.ActiveSelf = isSelected;
    }
}

/// <summary>A bean that may become a branch.</summary>
public class AmidaBean : Component
{
    protected override void OnFirstFrame() => SoundManager.I.PlaySe(SoundId.SE.JackOpen);
}

/// <summary>One place between two lines of the ladder. It holds nothing, a branch, or a bean that the performer may turn into a branch.</summary>
public class AmidaSyncObject
{
    public SceneObject? DefaultBranch,
        AddBranch,
        Bean;
    public Image? AlphabetImage;

    public void Clear()
    {
        if (DefaultBranch.Exists())
            DefaultBranch.Destroy();
        if (Bean.Exists())
            Bean.Parent?.Destroy();
        DefaultBranch = null;
        AddBranch = null;
        Bean = null;
        AlphabetImage = null;
    }
}
