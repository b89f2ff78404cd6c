using System.Collections;
using Brevant;
using Map.Controller;
using Quorix.SimpleEvent;

// The camera inside facilities, and its close-ups: of treasure boxes, altars, and a robot that has finished a quest.
public partial class MapCameraManager
{
    /// <summary>The camera looks at a landmark this many world units above its foot.</summary>
    const float LandmarkHeight = 7;

    readonly List<MapCommon3DObject> m_Landmarks = [];

    /// <summary>The points at which to look at the landmarks that stand on the map now.</summary>
    internal IEnumerable<Vector3> Landmarks =>
        m_Landmarks
            .Where(landmark => landmark.Exists() && landmark.Active)
            .Select(landmark => landmark.Transform.Position + new Vector3(0, LandmarkHeight, 0));

    [EventHandler(MapCommon3DObject.Event.Placed)]
    void OnLandmark(IMapClearing site)
    {
        m_Landmarks.RemoveAll(known => !known.Exists());
        m_Landmarks.Add((MapCommon3DObject)site);
    }

    const float CloseUpSeconds = 0.6f;
    const float HighestRate = 1;

    /// <summary>In a shop the camera looks down into the room; higher up it would see where the floor ends.</summary>
    const float RoomRate = .8f;

    /// <summary>The colour behind the walls of a cave or an underground station.</summary>
    static readonly Color s_Underground = new(0.3f, 0.3f, 0.46f);

    /// <summary>What the camera goes back to; null when no room has let the robot in.</summary>
    float? m_AngleOutside,
        m_RateAshore,
        m_RateOutside;
    SceneObject? m_CloseUp;

    /// <summary>Shows a sinking robot from above the water.</summary>
    [EventHandler(CharacterMoveInput.Event.ApplyWaterPinch)]
    void OnSink(float rate) => m_Input.ApplyPinchRateMin(rate, m_MainCamera);

    /// <summary>After a part of the story it looks at the robot as usual.</summary>
    [EventHandler(MapStateStorySelect.Event.PreChangeMain)]
    void OnPreChangeMain() => m_Input.OnPreChangeMain();

    /// <summary>The camera turns to the side to which the player aims the float.</summary>
    [EventHandler(MapFishingController.Event.UpdateCamera)]
    void OnAimFloat(CameraAutoUpdateParam param) => m_Input.AutoUpdateCamera(m_MainCamera, param.AngleY);

    /// <summary>While the robot fishes the camera stands higher, so that the float is seen over its head.</summary>
    [EventHandler(MapFishingManager.Event.HideOtherUI)]
    void OnStartFishing()
    {
        if (m_RateAshore is not null)
            return;
        m_RateAshore = m_Input.PinchRate;
        Run(Draw(HighestRate));
    }

    [EventHandler(MapFishingManager.Event.ShowOtherUI)]
    void OnEndFishing()
    {
        if (m_RateAshore is { } rate)
            Run(Draw(rate));
        m_RateAshore = null;
    }

    IEnumerator Draw(float to)
    {
        var from = m_Input.PinchRate;
        for (float time = 0; time < CloseUpSeconds; time += Clock.Delta)
        {
            m_Input.PinchDestination(m_MainCamera, float.Lerp(from, to, time / CloseUpSeconds));
            yield return null;
        }
        m_Input.PinchDestination(m_MainCamera, to);
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnStartFacility(MapFacilityManager.SetupParam room)
    {
        // Whoever comes out is seen before the door, also if he has come to it from behind, through the house.
        m_AngleOutside = room.Info.WayIn;
        EnterGradient(room.Data?.ScreenGradient);
        m_RateOutside = m_Input.PinchRate;
        m_Input.PinchRate = RoomRate;
        m_Input.OnFacilityEnter();
        m_Input.RotateDestination(m_MainCamera, room.StartRot.Y, true);
    }

    [EventHandler(MapFacilityManager.Event.Finish)]
    void OnFinishFacility()
    {
        LeaveGradient();
        m_DistantViewCamera.Clears = ClearKind.Sky;
        m_Input.PinchRate = m_RateOutside ?? m_Input.PinchRate;
        m_Input.OnFacilityExit();
        m_RateOutside = null;
        if (m_AngleOutside is { } angle)
            m_Input.RotateDestination(m_MainCamera, angle, true);
        m_AngleOutside = null;
    }

    /// <summary>Hides the robot, which would stand in front of the shopkeeper, and blurs the shop behind him.</summary>
    [EventHandler(MapFacilityManager.Event.Focus)]
    void OnFocusClerk(MapFacilityManager.SetCameraParam pose)
    {
        m_MainCamera.Layers &= ~(1 << (int)Layer.Player);
        SoftenBehind(pose.ClerkDistance);
        m_Input.IsTerrainHitEnabled = false;
        PushPose();
        Glide(pose.CameraFocusPos, Rotations.FromAngles(pose.CameraFocusRot), pose.CameraFov);
    }

    [EventHandler(MapFacilityManager.Event.UnFocus)]
    void OnUnFocusClerk()
    {
        m_MainCamera.Layers |= 1 << (int)Layer.Player;
        m_BaseProfile!.ResetLayer(m_CloseUpProfile);
        m_Input.IsTerrainHitEnabled = true;
        PopPose();
    }

    /// <summary>Remembers the camera's angle for the way out, since the camera turns with the robot inside.</summary>
    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon)
    {
        m_AngleOutside = m_Input.AngleY;
        EnterGradient(dungeon.DungeonScreenGradientData);
    }

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnInsideDungeon(MapDungeonInside dungeon)
    {
        if (!dungeon.IsClosed)
            return;
        m_DistantViewCamera.Clears = ClearKind.Color;
        m_DistantViewCamera.Background = s_Underground;
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon() => OnFinishFacility();

    /// <summary>Shows the sky again, since the jump may have led out of a dungeon.</summary>
    [EventHandler(MapJumpController.Event.MapJump)]
    void OnMapJump()
    {
        LeaveGradient();
        m_DistantViewCamera.Clears = ClearKind.Sky;
        EndCloseUp();
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    void OnStartTreasureBox(MapTreasureBoxManager.StartTreasureBoxParam param) => ShowCloseUp(param.CameraInfo);

    [EventHandler(MapQuestManager.Event.StartResult)]
    [EventHandler(MapDungeonInside.Event.StartAlterDirection)]
    [EventHandler(MapPlayerManager.Event.HeliportCameraReset)]
    void ShowCloseUp(CameraTransInfo? pose)
    {
        if (pose is null)
            return;
        // The camera may still be on its way back from the last close-up.
        if (m_CloseUp is null)
        {
            TakeCamera();
            m_CloseUp = new SceneObject("CloseUp");
        }
        m_CloseUp.Transform.Place(pose.Position, Rotations.FromAngles(pose.Angle));
        MoveCamera(m_CloseUp.Transform, default, Quaternion.Identity, CloseUpSeconds);
    }

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(UIMapQuestResult.Event.Close)]
    [EventHandler(MapDungeonInside.Event.FinishAlterDirection)]
    [EventHandler(MapPlayerManager.Event.EndTeleport)]
    void EndCloseUp()
    {
        if (m_CloseUp is null)
            return;
        ReturnCamera(onEnd: () =>
        {
            m_CloseUp?.Destroy();
            m_CloseUp = null;
        });
    }
}
