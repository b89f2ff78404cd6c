using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// One of the starts of the ladder.
public class AmidaSelectButton : Component
{
    Button _button;
    SceneObject _selectedButton;

    [NonSerialized]
    int _buttonIndex;

    [NonSerialized]
    IDispatcher? _dispatcher;

    public enum Event
    {
        OnClick = 0,
    }

    public record SelectParam(int SelectIndex);

    public void Initialize(IDispatcher dispatcher)
    {
        if (_dispatcher != null)
            return;
        _dispatcher = dispatcher;
        dispatcher.Bind(this);
        _button.Clicked += () =>
        {
            SetSelected(true);
            dispatcher.Dispatch(Event.OnClick, new SelectParam(_buttonIndex));
        };
    }

    public void Setup(int index)
    {
        _buttonIndex = index;
        SetSelected(false);
        Object.ActiveSelf = true;
    }

    protected override void OnDestroyed() => _dispatcher?.Unbind(this);

    [EventHandler(Event.OnClick)]
    void OnClick(SelectParam param)
    {
        if (param.SelectIndex != _buttonIndex)
            SetSelected(false);
    }

    [EventHandler(AmidaUI.Event.TimeUp)]
    void DisableButton() => _button.Interactable = false;

    void SetSelected(bool isSelected) => (_button.Interactable, _selectedButton.ActiveSelf) = (!isSelected, isSelected);
}

/// A bean that may become a branch.
public class AmidaBean : Component
{
    protected override void OnFirstFrame() => SoundManager.I.PlaySe(SoundId.SE.JackOpen);
}

/// What stands at one place between two lines of the ladder: nothing, a branch, or a bean that the performer may turn into one.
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
        (DefaultBranch, AddBranch, Bean, AlphabetImage) = (null, null, null, null);
    }
}
