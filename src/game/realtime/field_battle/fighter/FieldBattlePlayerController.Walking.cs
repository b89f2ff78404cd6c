/*
 * Moves the fighter this device controls and handles the events that change his state during a
 * battle. UpdateLocalPlayerControll reads the sticks, lets Walk set the velocity, turns body and
 * camera, then writes the same movement to the record in thousandths for other devices. The
 * collision methods keep m_isOnGround, which Walk needs for braking. OnChangeStatus moves the
 * fighter through the battle: StartTitle puts him on his place, Playing opens him to damage after
 * a short protection, and Finish takes the controls away. Remaining time and gifts arrive through
 * their own events, the gifts ending in AddHP or the jacket from the hit code.
 */
using Brevant.Realtime.FieldBattle;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

// How a fighter whom this device moves walks, turns and aims.
public sealed partial class FieldBattlePlayerController : ICollisionEnter, ICollisionStay, ICollisionLeave, ITriggerStay
{
    const float m_paramMovePower = 5,
        m_paramMoveMin = 0.05f,
        m_paramMoveBreak = 0.25f,
        TurnSpeed = 60,
        AimSpeed = -45,
        ScopeShare = 0.2f,
        DeadTurn = 0.5f,
        DeadMove = 0.25f,
        DeepestFall = -100,
        SteepestGround = -0.5f,
        DangerTime = 0.1f,
        ProtectedAtStart = 2;

    /// <summary>
    /// The collider that last counted as ground. Only leaving this one takes him off the ground.
    /// </summary>
    Collider? m_lastOnGroundCollder;

    void UpdateLocalPlayerControll()
    {
        if (m_Rigidbody is null || Record is not { } record || m_objUiGamepad is null || PlayerCamera is null)
            return;
        var (left, right) = (AtMostOne(m_objUiGamepad.GetStickLeft()), AtMostOne(m_objUiGamepad.GetStickRight()));
        // Below -100 he is put back at height 100 over the middle. His speed is cleared, or he
        // would come down with all he had gained in the fall.
        if (Transform.Position.Y < DeepestFall)
        {
            Transform.Position = new Vector3(0, -DeepestFall, 0);
            m_Rigidbody.Velocity = default;
        }
        Walk(left);
        var (isDead, slow) = (IsDead(), PlayerCamera.IsCameraOverrideTransform() ? ScopeShare : 1);
        // At full stick the rate is 60, with the scope 12, for a fighter who is out 30.
        // Multiplying by Clock.Delta keeps the turn independent of the frame rate.
        var turn = right.X * TurnSpeed * slow * (isDead ? DeadTurn : 1) * Clock.Delta;
        Transform.Angles += new Vector3(0, turn, 0);
        PlayerCamera.AddCameraLocalRotation(right.Y * AimSpeed * slow * Clock.Delta, 0, 0);
        var pitch = PlayerCamera.CameraRotVforAction;
        var sight = m_goActionTargetSightRoot.Transform;
        sight.LocalAngles = sight.LocalAngles with { X = pitch };
        // A pitch of -90 gives an aim of 1. At -45 the record gets 500, which
        // UpdateRemotePlayerControll turns back into 0.5.
        Show(left, pitch / -90, isDead);
        record.AnimatorParams[(int)Player.AnimatorParamsType.AnimatorParam_AimToUp] = (int)(pitch / -90 * 1000);
        record.AnimatorParams[(int)Player.AnimatorParamsType.AnimatorParam_MoveForward] = (int)(left.Y * 1000);
        record.AnimatorParams[(int)Player.AnimatorParamsType.AnimatorParam_MoveRight] = (int)(left.X * 1000);
        if (m_SyncScene?.UiInGame is not { } ui)
            return;
        // Made once, at the first update that finds the UI, which need not be there when the
        // fighter starts.
        m_uiScreenPlayerActionTargetSight ??= ui.CreateScreenPlayerActionTargetSight(record);
        m_uiScreenPlayerSubState ??= ui.CreateScreenPlayerSubState(record);
    }

    /// <summary>
    /// A stick at (1, 1) has a length of 1.41 and becomes (0.71, 0.71), so walking slantwise isn't
    /// faster. Shorter sticks stay as they are and allow slow steps.
    /// </summary>
    static Vector3 AtMostOne(Vector3 stick) => stick.LengthSquared() > 1 ? Vector3.Normalize(stick) : stick;

    void Walk(Vector3 stick)
    {
        var (now, strength) = (m_Rigidbody!.Velocity, stick.Length());
        // The length of the scale vector is 1.73 at scale (1, 1, 1), so the full speed there is 5
        // × 1.73 = 8.66.
        var way = (Transform.Forward * stick.Y + Transform.Right * stick.X) * Transform.WorldScale.Length();
        // Full stick goes half the way to the wanted speed in each update, so 0 becomes 4.33 and
        // then 6.5. With no stick the share is 0 and the speed stays, which is why the brake below
        // is needed.
        var next = Vector3.Lerp(now, way * ((IsDead() ? DeadMove : 1) * m_paramMovePower), strength / 2);
        // Without the stick he stops on the ground, unless a push from a hit carries him on.
        if (m_isOnGround && strength < m_paramMoveMin && m_paramDamaging <= 0.1f)
            next *= m_paramMoveBreak;
        // The height keeps its old speed, so gravity and the lift of a bomb aren't touched by
        // walking.
        m_Rigidbody.Velocity = next with { Y = now.Y };
    }

    void Show(Vector3 move, float aim, bool isDead)
    {
        m_Animator?.SetFloat("MoveForward", move.Y);
        m_Animator?.SetFloat("MoveRight", move.X);
        m_Animator?.SetFloat("AimToUp", aim);
        m_Animator?.SetBool("Dead", isDead);
    }

    [EventHandler(SyncMain.Event.ChangeStatus)]
    void OnChangeStatus(FieldBattleServiceInfo info)
    {
        if (m_ePlayerType != PlayerType.Local || m_Dispatcher is null)
            return;
        FindOthers();
        switch (info.InGameStatus)
        {
            case FieldBattleInGameStatus.Playing:
                m_isNoDamage = false;
                m_isOnGround = false;
                // Uses the guard of AddHP: as long as this is above zero no hit takes health.
                // Above 0.1 it also holds off the brake in Walk.
                m_paramDamaging = ProtectedAtStart;
                m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetActive, true);
                break;
            case FieldBattleInGameStatus.Finish:
                m_Dispatcher.Dispatch(Event.GalleryCameraSetActive, true);
                m_Dispatcher.Dispatch(UIFieldBattle_InGameScreen_PlayerActionTargetSight.Event.SetActive, false);
                m_Dispatcher.Dispatch(UIFieldBattle_InGame.Event.ShowPlayerCameraChangeButton);
                m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetActive, false);
                break;
            case FieldBattleInGameStatus.StartTitle:
                m_Dispatcher.Dispatch(UiGamepadTpsVertical.Event.SetActive, false);
                m_HeldWeapon.DetachEquipmentObject();
                m_Dispatcher.Dispatch<Field.Event, Action<Field>>(Field.Event.CallBack, GoToStart);
                break;
        }
    }

    /// <summary>Puts the fighter on his starting place, looking to the middle of the field.</summary>
    public void GoToStart(Field field)
    {
        if (
            FieldBattleUtil.FindTransform(field.Transform, "StartPositions")?.Object.Children
            is not { Count: > 0 } places
        )
            return;
        // The number wraps round: with four places, 5 gives place 1. The turn assumes that the
        // middle is the origin: from (10, 0, 0) it is -90 degrees, which looks along negative X.
        var place = places[m_idxStartPos % places.Count].Transform.Position;
        Transform.Place(place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-place.X, -place.Z)));
        m_Rigidbody?.Velocity = default;
    }

    [EventHandler(Event.GalleryCameraSetActive)]
    void OnGalleryCameraSetActive(bool active) => GalleryCamera?.Object.ActiveSelf = active;

    public void OnCollisionEnter(Collision collision)
    {
        // A solid contact can be both ground and a hit, so it is passed on to both.
        OnCollisionStay(collision);
        OnHitEnter(collision.Other);
    }

    public void OnCollisionStay(Collision collision)
    {
        // Only the first contact counts. It is taken as ground unless its normal leans 120 degrees
        // or more from his own up, where the dot product reaches -0.5.
        if (collision.Contacts.Count > 0 && Vector3.Dot(collision.Contacts[0].Normal, Transform.Up) > SteepestGround)
        {
            m_isOnGround = true;
            m_lastOnGroundCollder = collision.Other;
        }
    }

    public void OnCollisionLeave(Collision collision)
    {
        // When he steps from one collider to another, the new one has usually been remembered
        // already, and leaving the old one must not lift him off the ground.
        if (collision.Other == m_lastOnGroundCollder)
        {
            m_isOnGround = false;
            m_lastOnGroundCollder = null;
        }
    }

    public void OnTriggerStay(Collider other)
    {
        // Set to the same short time at each stay, so it doesn't add up while he remains inside.
        if (other.Object.Name == "ShowDangerArea")
            m_timerShowDangerArea = DangerTime;
    }

    /// <summary>Shows the performer to all towards the end: then she can't hide any more.</summary>
    [EventHandler(SyncMain.Event.ChangeStatusRestTime)]
    void OnChangeStatusRestTime(int milliseconds)
    {
        if (
            IsDead()
            || Record is not { CharacterType: (int)SyncMain.CharacterType.ActorPlayer, ActionParams: { } times }
        )
            return;
        Show(m_goActorEffectPole, Player.ActionParamsType.ShowEffectTime_ActerPole);
        Show(m_goActorEffectSmoke, Player.ActionParamsType.ShowEffectTime_ActerSmoke);
        Show(m_goActorEffectFootPrint, Player.ActionParamsType.ShowEffectTime_ActerFootPrint);

        // The record holds seconds, the event milliseconds. With 30 in the record the sign is off
        // at 30000 and on at 29999. This local Show hides the animator's method of the same name
        // inside this method.
        void Show(SceneObject? sign, Player.ActionParamsType time) =>
            sign?.ActiveSelf = milliseconds < times[(int)time] * 1000;
    }

    /// <summary>Viewers send drinks and jackets.</summary>
    [EventHandler(SyncMain.Event.ChangeStatusPlayerScoreALL)]
    void OnChangeStatusPlayerScoreALL(FieldBattleSyncPlayerScoresSetParam param)
    {
        if (m_ePlayerType != PlayerType.Local || Record is not { } record)
            return;
        // Scores bring totals, not single gifts, and both the list and its entries may be null.
        foreach (var score in param.scores?.Where(one => one?.UserID == record.UserID) ?? [])
        {
            var seen = m_PlayerScoreList.Find(one => one.ScoreType == score.ScoreType);
            // The gain since the last message: a total going from 1 to 3 gives 2. The stored total
            // is updated below, so a repeated message gives 0 and is skipped.
            var more = score.ScoreValue - (seen?.ScoreValue ?? 0);
            if (seen is null)
                m_PlayerScoreList.Add(score);
            else
                seen.ScoreValue = score.ScoreValue;
            if (seen is not null && more == 0)
                continue;
            // A jacket is either on or off, so several at once still give one. Health gets the
            // whole gain, though AddHP ignores it for a fighter who is out.
            if (score.ScoreType == (int)SyncMain.eScoreType.GiftItemGetBulletproof)
                ActiveBulletproofVest(true);
            else if (score.ScoreType == (int)SyncMain.eScoreType.GiftItemGetAddHP)
                AddHP(more);
        }
    }
}
