using Brevant;
using static MapQuestManager;

/// <summary>Puts the robot in front of the camera while the result of a quest is shown, and restores both afterwards.</summary>
sealed class MapQuestResultPose(MapManager map)
{
    // The camera's pose relative to the cheering robot.
    const float QuestResultCameraDistance = -9,
        QuestResultPlayerAngle = 10,
        CameraOverGround = 1.5f;
    static readonly Vector3 s_QuestResultCameraPos = new(0, 2, 0),
        s_QuestResultCameraAngle = new(11, 0, 0);

    Vector3? m_QuestResultPlayerPos;
    Vector3 m_PrevPlayerPos;
    Quaternion m_PrevPlayerRotation;

    MapCharacter Player => map.PlayerManager.Chara!;

    public void Begin()
    {
        var robot = Player;
        var body = robot.RotateRoot!;
        m_PrevPlayerRotation = body.Rotation;
        robot.DisableMove();
        robot.SetQuestResult();
        var isInRoom = map.PlayerManager.GetCondition() == MapPlayerManager.Condition.FACILITY;
        m_PrevPlayerPos = isInRoom
            ? map.PlayerManager.PlayerPos
            : GoogleMapManager.GetObjectPosFromTerrain(map.PlayerManager.PlayerPos);
        var ahead = body.Forward;
        var camera =
            (robot.BodyOffset?.Position ?? m_PrevPlayerPos)
            + s_QuestResultCameraPos
            + ahead * QuestResultCameraDistance;
        // On a slope the ground could cover the robot.
        camera.Y = MathF.Max(camera.Y, GoogleMapManager.GetObjectPosFromTerrain(camera).Y + CameraOverGround);
        m_QuestResultPlayerPos = m_PrevPlayerPos;
        Hold();
        map.Dispatcher.Dispatch(
            Event.StartResult,
            // Between four walls the camera stays where it is.
            isInRoom
                ? null
                : new MapCameraManager.CameraTransInfo
                {
                    Position = camera,
                    Angle = s_QuestResultCameraAngle + body.Angles with { X = 0, Z = 0 },
                }
        );
        var toCamera = camera - m_PrevPlayerPos;
        // He may still be turning to where he walked.
        robot.SetRotation(
            Quaternion.CreateFromAxisAngle(
                Vector3.UnitY,
                MathF.Atan2(toCamera.X, toCamera.Z) + QuestResultPlayerAngle * MathF.PI / 180
            )
        );
    }

    /// <summary>Keeps the robot in its place. Called in each frame between `Begin` and `End`.</summary>
    public void Hold()
    {
        if (m_QuestResultPlayerPos is { } place && Player.Transform.Position != place)
            Player.Transform.Position = place;
    }

    public void End()
    {
        m_QuestResultPlayerPos = null;
        Player.Transform.Position = m_PrevPlayerPos;
        Player.SetRotation(m_PrevPlayerRotation);
    }
}
