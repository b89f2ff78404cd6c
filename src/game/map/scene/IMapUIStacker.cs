using Quorix.UGUIExtension;

/// The stack of screens over the map. Requests run one after another.
public interface IMapUIStacker
{
    /// `onComplete` gets none when the screen couldn't be loaded.
    void Push<T>(string path, UIStacker.DefaultParam? param = null, Action<T?>? onComplete = null)
        where T : class, IStackableUI;

    /// `onComplete` is called in any case.
    void Pop(Action? onComplete = null);

    /// `onComplete` is only called if a screen of that class is on top afterwards.
    void PopTo<T>(Action? onComplete = null, UIStacker.PopToParam param = default)
        where T : class, IStackableUI;

    IStackableUI? Peak { get; }
}
