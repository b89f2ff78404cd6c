using Quorix;

/// <summary>A state within another state. The map isn't told when it begins, only when its parent does.</summary>
public abstract class MapSubState<T> : MapState
    where T : MapState
{
    public T ParentState { get; private set; }

    public void SetParentState(T parent) => ParentState = parent;

    protected override void OnChanged(TransitionEntry transition) => Manager.OnChanged -= OnChanged;
}
