using Brevant;
using Quorix.SimpleEvent;

// The camera goes to an enemy, aims at it, and comes back.
public partial class MapCameraManager
{
    const float FocusSeconds = 0.7f,
        UnfocusSeconds = 0.8f,
        DamageSeconds = 0.4f;

    /// <summary>World units from the enemy, and above its feet.</summary>
    const float UsualDistance = 13,
        UsualHeight = 3;

    /// <summary>Ground that rises into the line of sight by less than this is ignored; if it rises more, camera and enemy are lifted.</summary>
    const float IgnoredRise = 0.15f;
    const int SightSteps = 8;

    /// <summary>The list of rewards covers the lower part of the picture, so the camera looks this far below the gift.</summary>
    const float RewardTrayDrop = 1.2f;

    /// <summary>The camera stays at least this far above the ground.</summary>
    const float LeastHeight = 1.5f;

    Transform m_ShootingCameraTarget;
    MapShootingCamera m_ShootingCamera;
    (Vector3 Position, Quaternion Rotation) m_ReturnPose;

    [NonSerialized]
    MapEnemy? m_FocusedEnemy;

    public Transform ShootingCameraTarget => m_ShootingCameraTarget;

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus(ShootingFocusParam param)
    {
        if (param.Enemy is not { } enemy)
            return;
        m_FocusedEnemy = enemy;
        TakeCamera();
        FadeForFocus(true);

        var setting = MasterDataManager.I.ClientMapSetting;
        var distance = setting?.ShootingEnemyDistanceFromCamera ?? UsualDistance;
        var height = setting?.ShootingCameraHeight ?? UsualHeight;
        var back = (-m_MainCamera.Transform.Forward with { Y = 0 }).Unit();
        var place = enemy.Pos + back * distance;
        place += new Vector3(0, height, 0);
        if (!enemy.IsOpeningEnemy && enemy.CreateType == MapEnemy.CreateEnemyType.Normal)
            place += new Vector3(0, LiftOverHills(enemy, place), 0);
        var ground = GoogleMapManager.GetObjectPosFromTerrain(place, LeastHeight);
        m_ShootingCameraTarget.Position = place with { Y = Math.Max(place.Y, ground.Y) };
        m_ShootingCameraTarget.LookAt(param.LookPos);
        MoveCamera(m_ShootingCameraTarget, default, Quaternion.Identity, FocusSeconds);
    }

    /// <summary>Returns how far camera and enemy must rise so that no hill lies between them, and lifts the enemy.</summary>
    static float LiftOverHills(MapEnemy enemy, Vector3 eye)
    {
        var rise = 0f;
        for (var i = 1; i <= SightSteps; i++)
        {
            var seen = Vector3.Lerp(eye, enemy.Pos, (float)i / SightSteps);
            rise = Math.Max(rise, GoogleMapManager.GetObjectPosFromTerrain(seen).Y - seen.Y);
        }
        if (rise <= IgnoredRise)
            return 0;
        enemy.AdjustHeight(rise);
        return rise;
    }

    /// <summary>The camera turns and tilts, but doesn't roll: houses stay upright. It sees as much as always, unless it is told to.</summary>
    void MoveCamera(
        Transform parent,
        Vector3 position,
        Quaternion rotation,
        float seconds,
        Action? onEnd = null,
        float? fieldOfView = null
    )
    {
        var camera = m_MainCamera.Transform;
        var saw = m_MainCamera.FieldOfView;
        Tween.KillAll(m_MainCamera);
        camera.SetParent(parent, keepWorldPlace: true);
        var (from, turned) = (camera.Position, Rotations.ToAngles(camera.Rotation));
        Tween
            .Value(
                0,
                1,
                seconds,
                share =>
                {
                    camera.Position = Vector3.Lerp(from, parent.PointToWorld(position), share);
                    m_MainCamera.FieldOfView = float.Lerp(saw, fieldOfView ?? m_DefaultFOV, share);
                    var turn = Rotations.ToAngles(parent.Rotation * rotation) - turned;
                    camera.Rotation = Rotations.FromAngles(
                        turned + share * new Vector3(ShortWay(turn.X), ShortWay(turn.Y), ShortWay(turn.Z))
                    );
                },
                m_MainCamera
            )
            .Ease(Easing.InOutSine)
            .OnComplete(() => onEnd?.Invoke());

        static float ShortWay(float degrees) => MathF.IEEERemainder(degrees, 360);
    }

    /// <summary>When the enemy comes out of its parcel, the camera tilts up to it.</summary>
    [EventHandler(MapEnemy.Event.Appear)]
    void OnAppearEnemy(MapEnemy enemy)
    {
        var from = m_ShootingCameraTarget.Rotation;
        var to = Rotations.Look(enemy.ModelRootEndLocator!.Position - m_ShootingCameraTarget.Position, Vector3.UnitY);
        Tween
            .Value(0, 1, FocusSeconds, share => m_ShootingCameraTarget.Rotation = Quaternion.Slerp(from, to, share))
            .Ease(Easing.OutBack);
    }

    [EventHandler(MapStateShootingBase.Event.Start)]
    void OnShootingStart()
    {
        Tween.KillAll(m_MainCamera, complete: true);
        if (m_IsAROn && m_FocusedEnemy is not null)
            PlaceForAR(m_FocusedEnemy);
        m_ShootingCamera.Enabled = true;
        m_ShootingCamera.Init(m_MainCamera, m_Dispatcher);
    }

    void StopAiming()
    {
        if (!m_ShootingCamera.Enabled)
            return;
        m_ShootingCamera.End();
        m_ShootingCamera.Enabled = false;
    }

    /// <summary>The enemy says something as soon as it is free.</summary>
    [EventHandler(MapShootingManager.Event.ShootingResult)]
    void OnShootingResult(MapStateShootingResultParam result)
    {
        if (MapShootingManager.IsClear(result.ResultPattern))
            OnShowVictoryLogo();
    }

    /// <summary>After a victory the camera turns to the beaten enemy, wherever the player aimed last.</summary>
    [EventHandler(MapStateShootingResultBase.ResultEvent.ShowVictoryLogo)]
    void OnShowVictoryLogo()
    {
        StopAiming();
        LookAtFallen();
    }

    void LookAtFallen()
    {
        if (m_FocusedEnemy?.CurrentTarget is not { } fallen)
            return;
        var way = fallen.CenterPos - new Vector3(0, RewardTrayDrop, 0) - m_MainCamera.Transform.Position;
        MoveCamera(
            m_ShootingCameraTarget,
            default,
            Quaternion.Inverse(m_ShootingCameraTarget.Rotation) * Rotations.Look(way, Vector3.UnitY),
            FocusSeconds
        );
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.HitDamage)]
    void OnHitDamage()
    {
        if (m_ShootingCamera.Enabled)
            m_ShootingCameraTarget.Shake(new Vector3(0.5f, 0.5f, 0), DamageSeconds);
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        StopAiming();
        AROff();
        if (m_FocusedEnemy is null)
            return;
        m_FocusedEnemy = null;
        FadeForFocus(false);
        // Houses rise again, and the way back would lead through them.
        ReturnCamera(0);
    }

    /// <summary>Takes the camera from the player, who gets it back with `ReturnCamera`.</summary>
    void TakeCamera()
    {
        m_Input.Clear();
        m_Input.IsBlocked = true;
        m_Input.IsTerrainHitEnabled = false;
        m_CameraAnim.SetBool(FocusName, true);
        var camera = m_MainCamera.Transform;
        m_ReturnPose = (camera.LocalPosition, camera.LocalRotation);
    }

    void ReturnCamera(float seconds = UnfocusSeconds, Action? onEnd = null)
    {
        m_Root.Place(m_Target.Position, m_Target.Rotation);
        MoveCamera(m_CameraAnim.Transform, m_ReturnPose.Position, m_ReturnPose.Rotation, seconds, () =>
        {
            m_CameraAnim.SetBool(FocusName, false);
            m_Input.IsBlocked = false;
            m_Input.IsTerrainHitEnabled = true;
            onEnd?.Invoke();
        });
    }
}
