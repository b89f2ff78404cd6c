using Quorix;

/// <summary>A part of another state. Nobody but that state is told when it comes and goes.</summary>
public abstract class MapSubState<T> : MapState
    where T : MapState
{
    public T ParentState { get; private set; }

    public void SetParentState(T parent) => ParentState = parent;

    protected override void OnChanged(TransitionEntry transition) => Manager.OnChanged -= OnChanged;
}
