using Brevant;

/// <summary>The space of a building that fades while somebody is there. The shader knows the building by its id, from 1 to 256.</summary>
public class MapBuildingCollider : Component, ITriggerEnter, ITriggerLeave
{
    int m_BuilingId;

    public event Action<int>? OnEnter;
    public event Action<int>? OnExit;

    public int Id => m_BuilingId;

    public void Setup(int id) => m_BuilingId = id;

    public void OnEnterEvent() => OnEnter?.Invoke(m_BuilingId);

    public void OnExitEvent() => OnExit?.Invoke(m_BuilingId);

    void ITriggerEnter.OnTriggerEnter(Collider other) => OnEnterEvent();

    void ITriggerLeave.OnTriggerLeave(Collider other) => OnExitEvent();
}
