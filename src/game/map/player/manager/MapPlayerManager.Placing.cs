using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

// Moving and stopping the robot from outside.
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

    /// <summary>Moves the robot horizontally towards the target, or away from it when `distance` is negative.</summary>
    public void MovePlayerPos(Vector3 target, float distance) =>
        SetPlayerPosition(m_MapChara!.Transform.Position + GetPlayerPosDiff(target, distance), false, false);

    /// <summary>The horizontal step of this length towards the target. A robot that stands exactly on the target moves in its own direction.</summary>
    internal Vector3 GetPlayerPosDiff(Vector3 target, float distance)
    {
        var way = (target - m_MapChara!.Transform.Position) with { Y = 0 };
        if (way.LengthSquared() < float.Epsilon)
            way = (m_MapChara.RotateRoot?.Forward ?? Vector3.UnitZ) with { Y = 0 };
        return way.Unit() * distance;
    }

    /// <summary>Keeps the robot out of this circle during the current frame, if the robot is in the town, or, with `isInside`, in a dungeon.</summary>
    internal void KeepAway(Vector3 middle, float distance, bool isInside = false)
    {
        if (isInside != IsTerrainMap)
            m_Obstacles.Add((middle, distance));
    }

    /// <summary>Moves `place` out of all circles of `KeepAway`.</summary>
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

    /// <summary>Lets a robot that stands on the ground or on the water sink as deep as its legs let it.</summary>
    internal void Sink()
    {
        SetPlayerPosition(PlayerPos with { Y = MoveInput!.GetSinkingPosY(PlayerPos.Y) }, false, true);
        MoveInput.ApplyCurrentSinkCondition();
    }

    /// <summary>Stops the robot at once, and releases the stick.</summary>
    public void StopMove()
    {
        m_MapChara!.PlayIdleImmidiate();
        MoveSe.Stop();
        Dispatcher.Dispatch(UIMapMoveButton.ReceiveEvent.Clear);
    }

    /// <summary>Stops the robot together with the frame's other movements.</summary>
    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    public void PlayerStop() => m_LateUpdateCommands.Add(new CharacterStopMove(m_MapChara!));

    [EventHandler(UIMapMoveButton.Event.Operated)]
    public void InputOperated(bool isOperated)
    {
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

    /// <summary>Moves the robot away from an enemy or an entrance, before a talk or a visit begins right there.</summary>
    [EventHandler(ReceiveEvent.RequestRecoverCollide)]
    internal void StepOut()
    {
        Physics.InSphere(PlayerPos, StepOutRadius, m_Near, 1 << (int)Layer.Default | 1 << (int)Layer.ShootingObject);
        foreach (var collider in m_Near)
            if (
                collider.Object.Parent?.Get<MapEnemy>() is { } enemy
                && !collider.Object.TryGet<MapEnemyDiscoverCollider>(out _)
            )
                MovePlayerPos(enemy.Pos, -StepOutRadius);
            else if (collider.IsTrigger && collider.Object.GetInParents<MapDungeon>() is { } dungeon)
                Inside.OnFirstLeave(dungeon);
    }

    /// <summary>Sends the robot's direction, so that the camera turns with it.</summary>
    internal void TellRotation() => Dispatcher.Dispatch(Event.SetRotate, m_MapChara!.ModelRot.Y);

    internal void LookTo(Vector3 target)
    {
        m_MapChara!.LookAtImmediate(target);
        m_MapChara.ResetAngleXZ();
        TellRotation();
    }

    /// <summary>Sets whether enemies, dungeons and shops notice the robot: as long as the player can steer it.</summary>
    public void EnableEncountCollider(bool enabled)
    {
        m_MapChara!.EventCollider.Enabled = enabled;
        if (enabled)
            return;
        m_MapChara.PlayItemGet(false);
        Dispatcher.Dispatch(Event.DisableEventCollider);
    }
}
