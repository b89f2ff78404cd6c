using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

// The map puts the robot somewhere, or stops it.
public partial class MapPlayerManager
{
    const float StepOutRadius = 2;

    readonly List<Collider> m_Near = [];
    readonly List<(Vector3 Middle, float Distance)> m_Obstacles = [];

    /// <summary>Moves the robot after the frame's updates, or at once with `isForce`.</summary>
    public void SetPlayerPosition(Vector3 position, bool isSave, bool isForce)
    {
        var command = new CharacterPosition(
            m_MapChara!,
            position,
            Dispatcher,
            isForce,
            isSave ? () => Way.MapSave(true, null) : null
        );
        if (isForce)
            command.Execute();
        else
            m_LateUpdateCommands.Add(command);
    }

    /// <summary>Level, towards the target, or away from it with a distance below 0.</summary>
    public void MovePlayerPos(Vector3 target, float distance) =>
        SetPlayerPosition(m_MapChara!.Transform.Position + GetPlayerPosDiff(target, distance), false, false);

    /// <summary>A robot that stands on the target goes the way that he faces.</summary>
    internal Vector3 GetPlayerPosDiff(Vector3 target, float distance)
    {
        var way = (target - m_MapChara!.Transform.Position) with { Y = 0 };
        if (way.LengthSquared() < float.Epsilon)
            way = (m_MapChara.RotateRoot?.Forward ?? Vector3.UnitZ) with { Y = 0 };
        return way.Unit() * distance;
    }

    /// <summary>In this frame the robot walks round what stands there, or steps out of it. Indoors only walls hold him.</summary>
    internal void KeepAway(Vector3 middle, float distance) => m_Obstacles.Add((middle, distance));

    /// <summary>Where he comes to who wants to go to `place`.</summary>
    internal Vector3 GoRound(Vector3 place)
    {
        foreach (var (middle, distance) in m_Obstacles)
        {
            var way = (place - middle) with { Y = 0 };
            if (way.Length() < distance)
                place = (middle + (way == default ? Vector3.UnitZ : way.Unit()) * distance) with { Y = place.Y };
        }
        return place;
    }

    internal void PutOnGround() =>
        m_MapChara!.SetPosition(GoogleMapManager.GetObjectPosFromTerrain(m_MapChara.Transform.Position));

    /// <summary>Stops the robot at once, and lets go of the stick.</summary>
    public void StopMove()
    {
        m_MapChara!.PlayIdleImmidiate();
        if (m_Input is not null)
            m_Input.IsOperated = false;
        MoveSe.Stop();
        Dispatcher.Dispatch(UIMapMoveButton.ReceiveEvent.Clear);
    }

    /// <summary>Stops the robot together with the frame's other movements.</summary>
    public void PlayerStop() => m_LateUpdateCommands.Add(new CharacterStopMove(m_MapChara!));

    [EventHandler(UIMapMoveButton.Event.Operated)]
    public void InputOperated(bool isOperated)
    {
        if (m_Input is not null)
            m_Input.IsOperated = isOperated;
        if (isOperated || m_MapChara is null)
            return;
        MoveSe.Stop();
        m_MapChara.SetMove(false);
    }

    [EventHandler(ReceiveEvent.DisableMove)]
    [EventHandler(MapDungeonInside.Event.DisableMove)]
    void DisableMove() => StopMove();

    [EventHandler(MapCharacter.Event.StopMove)]
    void CharaStopMove() => StopMove();

    /// <summary>A talk that waits can't begin while the robot stands in an enemy or an entrance.</summary>
    [EventHandler(ReceiveEvent.RequestRecoverCollide)]
    void StepOut()
    {
        Physics.InSphere(PlayerPos, StepOutRadius, m_Near, 1 << (int)Layer.Default | 1 << (int)Layer.ShootingObject);
        foreach (var collider in m_Near)
            if (
                collider.Object.Parent?.Get<MapEnemy>() is { } enemy
                && !collider.Object.TryGet<MapEnemyDiscoverCollider>(out _)
            )
                Encounters.ShowPlayerAfterLoseBoss((enemy, false));
            else if (collider.IsTrigger && collider.Object.GetInParents<MapDungeon>() is { } dungeon)
                Inside.OnFirstLeave(dungeon);
    }

    /// <summary>Tells which way the robot looks, so that the camera turns with it.</summary>
    internal void TellRotation() => Dispatcher.Dispatch(Event.SetRotate, m_MapChara!.ModelRot.Y);

    internal void LookTo(Vector3 target)
    {
        m_MapChara!.LookAtImmediate(target);
        m_MapChara.ResetAngleXZ();
        TellRotation();
    }

    /// <summary>Whether enemies, dungeons and shops notice the robot.</summary>
    public void EnableEncountCollider(bool enabled)
    {
        m_MapChara!.EventCollider.Enabled = enabled;
        if (!enabled)
            Dispatcher.Dispatch(Event.DisableEventCollider);
    }
}
