using Quorix.UGUIExtension;

/// <summary>The stack of screens over the map. Requests run one after another.</summary>
public interface IMapUIStacker
{
    /// <summary>`onComplete` gets none when the screen couldn't be loaded.</summary>
    void Push<T>(string path, UIStacker.DefaultParam? param = null, Action<T?>? onComplete = null)
        where T : class, IStackableUI;

    /// <summary>`onComplete` is called in any case.</summary>
    void Pop(Action? onComplete = null);

    /// <summary>`onComplete` is only called if a screen of that class is on top afterwards.</summary>
    void PopTo<T>(Action? onComplete = null, UIStacker.PopToParam param = default)
        where T : class, IStackableUI;

    IStackableUI? Peak { get; }
}
