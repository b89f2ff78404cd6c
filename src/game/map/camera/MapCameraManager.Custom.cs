/*
 * Moves the main camera between views of the robot, its parts and the tent, and back again.
 * Opening a view pushes the current local pose on a stack and glides to a new one; closing it pops
 * poses and moves back. The stack is shared with the close-up of the shop's clerk, so each opening
 * needs its matching close. The colour zoom leaves the stack alone: it changes the field of view,
 * blur and gradient, and places the camera at once.
 */
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using static MapCustomCameraPosController;

// In the garage the camera looks at the robot, then at the part that is being chosen.
public partial class MapCameraManager
{
    const float CustomSeconds = 0.35f;
    const float CustomZoomFOV = 30;

    /// <summary>These show the whole robot in the upper half of the picture.</summary>
    const float CustomDistance = 7.6f,
        CustomHeight = 2.1f,
        CustomLookHeight = 0.25f;

    /// <summary>Camera poses to return to, one for each view on the stack.</summary>
    readonly Stack<(Vector3 Position, Quaternion Rotation)> m_ReturnPoses = [];

    /// <summary>The number of poses on the stack before the garage opened, which may be over the tent.</summary>
    int m_PosesBelowCustom;
    /// <summary>
    /// Set while a part is shown and null after the part change ends; the zoom reads it, so a part
    /// must have been focused first.
    /// </summary>
    CustomFocusParam? m_FocusParam;
    /// <summary>
    /// While true, OnUpdate adds no follow commands, so the camera's root doesn't trail the robot.
    /// </summary>
    bool m_IsCustomFocus;
    float m_DefaultFOV;

    [EventHandler(MapPlayerManager.Event.RaiseCustomFocus)]
    void OnRaiseCustomFocus(Transform model)
    {
        m_IsCustomFocus = true;
        SoftenBehind(CustomDistance);
        m_Input.IsTerrainHitEnabled = false;
        // Must be read before the push. Opened over the tent, this is 1; the garage and parts list
        // raise the count to 3, and closing the garage drops it to 1, the pose the tent still
        // needs.
        m_PosesBelowCustom = m_ReturnPoses.Count;
        PushPose();
        var robot = model.Position;
        // Height is dropped, so the camera stays on its present side of the robot at a fixed
        // distance.
        var back = (m_MainCamera.Transform.Position - robot).XZ().Unit();
        Glide(
            robot + back * CustomDistance + new Vector3(0, CustomHeight, 0),
            robot + new Vector3(0, CustomLookHeight, 0)
        );
    }

    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    void OnCustomUnFocus()
    {
        m_IsCustomFocus = false;
        m_BaseProfile!.ResetLayer(m_CloseUpProfile);
        m_Input.IsTerrainHitEnabled = true;
        PopPoses(m_PosesBelowCustom);
    }

    [EventHandler(MapPlayerManager.Event.FocusCustomParts)]
    void OnShowPartsList(MapPlayerManager.ShowPartsParam param)
    {
        PushPose();
        OnFocusColorParts(param.FocusParam);
    }

    /// <summary>
    /// Pushes nothing, so going from part to part keeps one pose to return to.
    /// </summary>
    [EventHandler(MapPlayerManager.Event.FocusColorParts)]
    void OnFocusColorParts(CustomFocusParam param)
    {
        m_FocusParam = param;
        GetCameraInfo(param, out var position, out var look);
        Glide(position, look);
    }

    [EventHandler(ReceiveEvent.EndChangeParts)]
    void OnEndChangeParts()
    {
        m_FocusParam = null;
        PopPose();
    }

    /// <summary>Shows the tent in the upper half of the picture, above its menu.</summary>
    [EventHandler(MapPlayerTent.Event.SwitchCamera)]
    void OnShowTent(MapPlayerTent.CameraParam param)
    {
        m_Input.IsTerrainHitEnabled = false;
        PushPose();
        var back = (m_MainCamera.Transform.Position - param.TentPos).XZ().Unit();
        Glide(
            param.TentPos + back * param.Distance + new Vector3(0, param.Height, 0),
            param.TentPos - new Vector3(0, param.Sinks, 0)
        );
    }

    [EventHandler(MapPlayerTent.Event.End)]
    void OnTentEnd()
    {
        m_Input.IsTerrainHitEnabled = true;
        PopPoses(0);
    }

    void PushPose()
    {
        // Ends a running move first, so that the pose saved is its goal and not a point halfway.
        Tween.KillAll(m_MainCamera, complete: true);
        m_ReturnPoses.Push((m_MainCamera.Transform.LocalPosition, m_MainCamera.Transform.LocalRotation));
    }

    void PopPose()
    {
        if (m_ReturnPoses.TryPop(out var pose))
            MoveCamera(m_CameraAnim.Transform, pose.Position, pose.Rotation, CustomSeconds);
    }

    void PopPoses(int left)
    {
        // Newest first, so the last move started leads to the oldest pose removed.
        while (m_ReturnPoses.Count > left)
            PopPose();
    }

    /// <summary>Moves the camera gently to a place in the world, looking at `look`.</summary>
    void Glide(Vector3 position, Vector3 look) =>
        Glide(position, Rotations.Look(look - position, Vector3.UnitY), m_DefaultFOV);

    /// <summary>Moves the camera gently to a pose in the world.</summary>
    void Glide(Vector3 position, Quaternion rotation, float fieldOfView)
    {
        var camera = m_MainCamera.Transform;
        var (from, turned) = (camera.LocalPosition, camera.LocalRotation);
        Tween.KillAll(m_MainCamera);
        // Placed there only to read the goal as a local pose, then put back so that the move
        // starts from where the camera was.
        camera.Place(position, rotation);
        var (to, turn) = (camera.LocalPosition, camera.LocalRotation);
        camera.LocalPosition = from;
        camera.LocalRotation = turned;
        MoveCamera(m_CameraAnim.Transform, to, turn, CustomSeconds, fieldOfView: fieldOfView);
    }

    [EventHandler(MapStateMainCustom.Event.StartCustomZoom)]
    void OnStartCustomZoom(ScreenGradientData gradient)
    {
        m_BaseProfile!.ResetLayer(m_CloseUpProfile);
        m_MainCamera.FieldOfView = CustomZoomFOV;
        PushGradient(m_CustomZoomScreenGradient = gradient);
    }

    [EventHandler(MapCustomZoomUpCameraController.Event.StartZoom)]
    void OnStartZoom(Action onReady)
    {
        // A move still running would pull the camera off the pose set below.
        Tween.KillAll(m_MainCamera, complete: true);
        GetCameraInfo(
            new CustomFocusParam
            {
                PartsInfos = m_FocusParam!.PartsInfos,
                Chara = m_FocusParam.Chara,
                FocusType = FocusType.ColorDefault,
            },
            out var position,
            out var look
        );
        m_MainCamera.Transform.Place(position, Rotations.Look(look - position, Vector3.UnitY));
        onReady();
    }

    [EventHandler(MapStateMainCustom.Event.EndCustomZoom)]
    void OnEndCustomZoom()
    {
        SoftenBehind(CustomDistance);
        m_MainCamera.FieldOfView = m_DefaultFOV;
        PopGradient(m_CustomZoomScreenGradient);
        m_CustomZoomScreenGradient = null;
    }
}
