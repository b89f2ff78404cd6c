using Quorix;
using Quorix.Pelloma.Service;

namespace Brevant.Live.Service;

/// <summary>The state machine of a live game: a start, a step for each status of the live, and an end. The live may change from any step to any other.</summary>
public sealed class GameServiceSteps<TService, TStatus> : IDisposable
    where TStatus : struct, Enum
{
    readonly ServiceStateManager<TService> m_Manager;
    readonly ServiceState<TService> m_Init,
        m_Main,
        m_End;
    readonly List<State<TService>> m_Steps = [];
    readonly List<(TStatus Status, State<TService> Step)> m_Named = [];

    /// <summary>`begin` asks the server for what the game needs, and then enters.</summary>
    public GameServiceSteps(TService service, ServiceState<TService> begin, ServiceState<TService> end)
    {
        m_Manager = new ServiceStateManager<TService>(service);
        m_Init = m_Manager.Add(begin);
        m_Main = m_Manager.Add(new Plain());
        m_End = m_Manager.Add(end);
        var boot = m_Manager.AddWithParent(new Plain(), m_Main);
        m_Steps.Add(boot);
        m_Manager.StrictTransition(m_Init, boot, EntryStatus.Entry);
        m_Manager.StrictTransition(m_Init, boot, EntryStatus.Expired);
        m_Manager.StrictTransition(m_Init, m_End, EntryStatus.End);
    }

    public void Add(TStatus status, ServiceState<TService> step)
    {
        m_Manager.AddWithParent(step, m_Main);
        foreach (var other in m_Steps)
            m_Manager.StrictTransition(other, step, status);
        foreach (var (named, earlier) in m_Named)
            m_Manager.StrictTransition(step, earlier, named);
        m_Manager.StrictTransition(step, m_Steps[0], EntryStatus.Entry);
        m_Steps.Add(step);
        m_Named.Add((status, step));
    }

    /// <summary>The status that ends the game.</summary>
    public void EndsWith(TStatus status) => m_Manager.StrictTransition(m_Main, m_End, status);

    public void Start() => m_Manager.Start();

    /// <summary>Starts the game for this viewer, or leaves its present step. `Follow` then changes to the live's current step.</summary>
    public void Enter(EntryStatus entry) => m_Manager.Dispatch(entry);

    public void Follow(TStatus status, object? info) => m_Manager.Dispatch(status, info);

    public void Update() => m_Manager.Update();

    public void Dispose() => m_Manager.Dispose();

    /// <summary>A step without actions.</summary>
    public sealed class Plain : ServiceState<TService>;
}
