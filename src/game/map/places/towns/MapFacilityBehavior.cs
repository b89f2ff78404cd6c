using Brevant;
using Brevant.Net;

/// <summary>The entrance of a facility on the map.</summary>
public class MapFacilityBehavior : Component
{
    /// <summary>The facility behind the entrance, and its town.</summary>
    public class FacilityInfo
    {
        public Facility Data;

        /// <summary>The town of the facility; null for a single shop.</summary>
        public City? IncludeData;

        /// <summary>The direction of whoever walks in, in degrees.</summary>
        public float WayIn;
    }

    /// <summary>The cosine between the way in and that of a robot that runs past.</summary>
    const float Past = 0.3f;

    Action<MapFacilityBehavior>? m_OnEnter,
        m_OnExit;
    IMapPlayerListener? m_Passer;
    bool m_IsEnter;

    public Collider? EntranceCollider { get; private set; }

    [NonSerialized]
    public FacilityInfo FacilityParameter;

    /// <summary>With `passer` the entrance is only for a robot that comes towards it or stops there.</summary>
    public void Setup(
        Action<MapFacilityBehavior>? onEnter,
        Action<MapFacilityBehavior>? onExit,
        City? city,
        Facility facility,
        IMapPlayerListener? passer = null
    )
    {
        m_Passer = passer;
        m_OnEnter = onEnter;
        m_OnExit = onExit;
        FacilityParameter = new FacilityInfo
        {
            Data = facility,
            IncludeData = city,
            WayIn = Rotations.Yaw(-Transform.Forward),
        };
        ColliderEventReceiver.Attach(Object, Enter, Enter, OnLeave);
        EntranceCollider = Object.Get<Collider>();
    }

    /// <summary>The condition that still keeps the player out, if there is one.</summary>
    public UnlockType LockedBy(IMapEpisodeListener episodes)
    {
        var facility = FacilityParameter.Data;
        var isOpen = (UnlockType)facility.UnlockType switch
        {
            UnlockType.Rank => UserManager.I.UserDataSet!.User!.RankGauge.Level >= facility.UnlockValue,
            UnlockType.EpisodeNum => episodes.CheckUnlockEpisode(facility.UnlockValue),
            _ => true,
        };
        return isOpen ? UnlockType.None : (UnlockType)facility.UnlockType;
    }

    /// <summary>True for a furniture shop while the player hasn't seen his room.</summary>
    public bool IsWithoutUse =>
        FacilityParameter.Data.FacilityType == FacilityType.HomeCenter
        && !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.EnterMyRoom);

    /// <summary>Called in each frame in which the robot touches the entrance, so that this also works when it stood there before, or after `Exit`.</summary>
    void Enter(Collider other)
    {
        if (m_IsEnter || other.Object.Name != "EventCollider" || IsPassed)
            return;
        m_IsEnter = true;
        m_OnEnter?.Invoke(this);
    }

    bool IsPassed =>
        m_Passer is { PlayerSpeed: > 0 } robot && Vector3.Dot(robot.PlayerWay.Unit(), -Transform.Forward) < Past;

    void OnLeave(Collider other)
    {
        if (other.Object.Name == "EventCollider")
            Exit();
    }

    public void Exit()
    {
        m_OnExit?.Invoke(this);
        m_IsEnter = false;
    }
}
