/*
 * Handles broken legs and the rescue of a stranded robot. OnDestructLeg halts the robot and waits
 * in a coroutine until the walk is undisturbed, then opens the choice of legs. PlaySinkSequence
 * and PlaySlipSequence share one path: ShowDistress loads a picture, JumpAfter waits for its
 * animation, and MapJumpNearTown moves the robot and restores it in the jump's callback. That
 * callback also ends the sinking and removes the picture, so both last until the robot has
 * arrived.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// What happens when the legs break, and how the robot is rescued from where it can't go on.
public partial class MapPlayerManager
{
    const string AssetPathDistressOnWater = "Map/Player/UIMapSubmerged",
        AssetPathDistressHighLand = "Map/Player/UIMapDistress";

    static readonly MapTransition.Param DistressTransition = new()
    {
        AssetPath = "Map/Transition/ui_transition_distress",
        AssetName = "ui_transition_distress",
    };

    /// The player is about to choose new legs.
    bool m_IsDestructLeg;

    /// Until it stands in the town.
    bool m_IsSinking;

    /// <summary>
    /// Set by ShowDistress and destroyed in the jump's callback, so the picture covers the map
    /// during the jump.
    /// </summary>
    [NonSerialized]
    SceneObject? m_DistressUI;

    /// <summary>
    /// Looked up anew at each read; null when the user has no such equipment.
    /// </summary>
    static UserEquipmentSet? DefaultLeg =>
        UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID);

    /// On the server.
    public void RequestChangePartsDefaultLeg(Action onSuccess)
    {
        // Without a default leg nothing is sent, and onSuccess isn't called.
        if (DefaultLeg is not { } leg)
            return;
        var character = UserManager.I.UserCharacter!;
        character.ApplyEquipmentId(EquipmentType.Leg, leg.UserEquipmentId);
        // A leg with colour 3 keeps 3; one with 0 takes the default from the master data.
        character.ApplyColor(
            RoboBuilder.LEG_COLOR_NO + 1,
            leg.Color > 0 ? leg.Color : MasterDataManager.I.GetDefaultColor(RoboBuilder.LEG_COLOR_NO + 1)
        );
        RequestCustomEquip(new MapNetworkCustomEquipParam { UserCharacter = character, OnSuccess = _ => onSuccess() });
    }

    /// On the robot.
    public void ChangePartsDefaultLeg(Action<SceneObject>? onComp) =>
        ChangeParts(
            new RoboController.ChangePartsParam
            {
                IsDefColor = true,
                PartsParam = new RoboBuilder.PartsParam
                {
                    PartsType = EquipmentType.Leg,
                    PartsId = MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID,
                    ModelId = UserManager.DEFAULT_LEG_MODEL_ID,
                    UserEquipmentId = DefaultLeg?.UserEquipmentId,
                    OnComp = onComp,
                },
            }
        );

    /// Lets the player choose among the legs that are left, as soon as the map has time for it.
    public void OnDestructLeg()
    {
        if (m_IsDestructLeg)
            return;
        // Set before the wait begins, so a further call during it can't open a second choice.
        m_IsDestructLeg = true;
        InputOperated(false);
        Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.ActiveDestructLegProcess, true);
        Run(ShowLegsWhenFree());
    }

    IEnumerator ShowLegsWhenFree()
    {
        // A region banner also holds this back, since IsCurrentDefault is true for Sub.Default
        // alone.
        yield return WaitFor.Until(() => IsCurrentDefault);
        // Equipping clears m_IsDestructLeg; the observer hears of the end when the screen has
        // finished closing.
        Dispatcher.Dispatch(
            Event.ShowLegCustomUI,
            new MapStateMainCustom.Param
            {
                MapUIStacker = m_Map.Stacker!,
                MapUICreator = m_Map.UICreator!,
                SinkInfo = m_Input!.SinkInfo,
                ElevationInfo = m_Input.ElevationInfo,
                OnSuccessEquipment = () => m_IsDestructLeg = false,
                OnCloseComplete = () =>
                    Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.ActiveDestructLegProcess, false),
            }
        );
    }

    [EventHandler(MapPlayerLegDurabilityController.Event.PopBreakUI)]
    void ShowBrokenLeg(UIMapBreakLeg.Param param)
    {
        if (m_Map.UICreator != null)
            UIMapBreakLeg.Create(param, m_Map.UICreator);
    }

    [EventHandler(MapPlayerLegDurabilityController.Event.StartBreakLeg)]
    void OnStartBreakLegSequence(bool isNearTown)
    {
        EnableEncountCollider(false);
        m_MapChara!.PlayItemGet(false);
    }

    /// <summary>
    /// Must follow OnStartBreakLegSequence, which turned the collider off; otherwise enemies,
    /// dungeons and shops keep ignoring the robot.
    /// </summary>
    public void OnFinishBreakLegSequence()
    {
        EnableEncountCollider(true);
        Dispatcher.Dispatch(Event.EndBreakLegSequence);
    }

    /// Far from the shore it goes under.
    public void PlaySinkSequence(Action onEnd)
    {
        var character = m_MapChara!;
        // Aims at the camera but at the robot's own height, so that it turns without tilting.
        character.LookAtImmediate(m_Map.Camera.Transform.Position with { Y = character.Transform.Position.Y });
        Dispatcher.Dispatch(Event.PlaySinkSequence);
        m_Input!.OnPlaySinkSequence();
        Run(Sink());
        ShowDistress(AssetPathDistressOnWater, SoundId.SE.MapSubmerged, null, onEnd);
    }

    IEnumerator Sink()
    {
        // Runs beside the loading and the picture until the jump's callback clears the flag.
        for (m_IsSinking = true; m_IsSinking; )
        {
            m_MapChara!.PlaySinkAnim();
            // A frame of 0.02 lowers it by 0.02 units, so the pace doesn't depend on the frame
            // rate.
            m_MapChara.SetPosition(m_MapChara.Transform.Position - Vector3.UnitY * Clock.Delta);
            yield return null;
        }
    }

    /// High up it slides.
    public void PlaySlipSequence(Action onEnd) =>
        ShowDistress(AssetPathDistressHighLand, SoundId.SE.MapDistress, m_Input!.DistressSlip, () =>
        {
            // Runs within the jump's callback, so the slip ends only once the robot is in the
            // town.
            onEnd();
            m_Input!.EndDistressSlip();
        });

    /// The picture comes and covers all, then the robot stands in the town. Without a picture it goes there at once.
    void ShowDistress(string path, SoundId.SE sound, Action? onShow, Action onEnd) =>
        ResourceManager
            .I.Load<SceneObject>(path)
            .AddOwner(this)
            .ToFuture()
            .Observe(
                (template, _) =>
                {
                    // The manager may have been destroyed while the picture was loading.
                    if (!this.Exists())
                        return;
                    onShow?.Invoke();
                    SoundManager.I.PlaySe(sound);
                    // Stays null when the load yields nothing or there is no UI creator; JumpAfter
                    // then gets no animator.
                    m_DistressUI = template != null ? m_Map.UICreator?.Create(template) : null;
                    Run(JumpAfter(m_DistressUI?.GetInChildren<Animator>(true), onEnd));
                }
            );

    IEnumerator JumpAfter(Animator? picture, Action onEnd)
    {
        // At 0.4 it waits, at 1 it goes on; a picture destroyed meanwhile ends the wait too.
        while (picture.Exists() && picture.Current().NormalisedTime < 1)
            yield return null;
        MapJumpNearTown(onEnd, null);
    }

    /// To where the server has put the user.
    void MapJumpNearTown(Action onJump, Action? onFadeIn)
    {
        DoMoveFloatOrigin();
        EffectController?.ActivateEffLocator(false);
        EffectController?.ActivateLegEffect(false);
        // Read before the jump starts, so the user's location must already be the rescue place
        // when this is called.
        var place = UserManager.I.UserDataSet!.UserLocation!;
        m_MapJumpController.Execute(
            new LatLng(place.Latitude, place.Longitude),
            null,
            () =>
            {
                // Ends the loop in Sink; left true, it would lower the robot again after
                // PutOnGround.
                m_IsSinking = false;
                m_DistressUI?.Destroy();
                m_DistressUI = null;
                m_MapChara!.PlayIdleImmidiate();
                // Takes the terrain height at the robot's present position, so it has to come
                // after the move.
                PutOnGround();
                m_MapChara.EraseLegEffect(false);
                EffectController?.ActivateEffLocator(true);
                EffectController?.ActivateLegEffect(true);
                EffectController?.ActivateSinkEffect(false);
                Dispatcher.Dispatch(UIMapMain.ReceiveEvent.ShowMainUI);
                Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EnableUpdate, true);
                // Comes last, so the caller's step finds the robot grounded and the camera's
                // updates requested.
                onJump();
            },
            DistressTransition,
            MapJumpController.FadeInType.MapJump,
            null,
            onFadeIn
        );
    }
}
