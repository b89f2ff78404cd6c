using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>What happens when the legs break, and the rescue from water and from heights.</summary>
sealed class MapPlayerLegs(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    const string AssetPathDistressOnWater = "Map/Player/UIMapSubmerged",
        AssetPathDistressHighLand = "Map/Player/UIMapDistress";

    static readonly MapTransition.Param DistressTransition = MapTransition.Named("ui_transition_distress");

    /// <summary>True from the moment in which the legs are gone until the player has chosen new ones.</summary>
    public bool AreLost { get; private set; }

    /// <summary>True from the moment in which the robot sinks until it stands in the town.</summary>
    bool m_IsSinking;

    SceneObject? m_DistressUI;

    static UserEquipmentSet? DefaultLeg =>
        UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID);

    /// <summary>Changes the user's legs to the first ones, on the server. `onRefused` is called once the player has read why not.</summary>
    public void RequestChangePartsDefaultLeg(Action onSuccess, Action onRefused)
    {
        if (DefaultLeg is not { } leg)
            return;
        var character = UserManager.I.UserCharacter!;
        character.ApplyEquipmentId(EquipmentType.Leg, leg.UserEquipmentId);
        character.ApplyColor(RoboBuilder.LEG_COLOR_NO + 1, UserManager.I.FirstLegsColor);
        m_Player.Garage.RequestCustomEquip(
            new MapNetworkCustomEquipParam
            {
                UserCharacter = character,
                OnSuccess = _ => onSuccess(),
                OnNotification = onRefused,
            }
        );
    }

    /// <summary>Changes the legs of the robot's model to the first ones.</summary>
    public void ChangePartsDefaultLeg(Action<SceneObject>? onComp) =>
        m_Player.Garage.ChangeParts(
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

    /// <summary>Lets the player choose among the legs that are left, as soon as no other screen is open.</summary>
    public void OnDestructLeg()
    {
        if (AreLost)
            return;
        AreLost = true;
        m_Player.Run(ShowLegsWhenFree());
    }

    IEnumerator ShowLegsWhenFree()
    {
        yield return WaitFor.Until(() => m_Player.IsOnWalk);
        Dispatcher.Dispatch(
            Event.ShowLegCustomUI,
            new MapStateMainCustom.Param
            {
                MapUIStacker = m_Map.Stacker!,
                MapUICreator = m_Map.UICreator!,
                RoboController = m_Player.Robot,
                SinkInfo = m_Player.MoveInput!.SinkInfo,
                ElevationInfo = m_Player.MoveInput.ElevationInfo,
                UsedItems = m_Player.UsedItems,
                OnCloseComplete = () => AreLost = false,
            }
        );
    }

    [EventHandler(MapPlayerLegDurabilityController.Event.PopBreakUI)]
    void ShowBrokenLeg(UIMapBreakLeg.Param param)
    {
        if (m_Map.UICreator is not null)
            UIMapBreakLeg.Create(param, m_Map.UICreator);
    }

    public void OnFinishBreakLegSequence() => Dispatcher.Dispatch(Event.EndBreakLegSequence);

    /// <summary>Plays the sinking of a robot that is too far from the shore.</summary>
    public void PlaySinkSequence(Action onEnd)
    {
        var character = Chara;
        character.LookAtImmediate(m_Map.Camera.Transform.Position with { Y = character.Transform.Position.Y });
        Dispatcher.Dispatch(Event.PlaySinkSequence);
        m_Player.MoveInput!.OnPlaySinkSequence();
        m_Player.Run(Sink());
        ShowDistress(AssetPathDistressOnWater, SoundId.SE.MapSubmerged, null, onEnd);
    }

    IEnumerator Sink()
    {
        for (m_IsSinking = true; m_IsSinking; )
        {
            Chara.PlaySinkAnim();
            Chara.SetPosition(Chara.Transform.Position - Vector3.UnitY * Clock.Delta);
            yield return null;
        }
    }

    /// <summary>Lets a robot slide down that is too high for its legs.</summary>
    public void PlaySlipSequence(Action onEnd) =>
        ShowDistress(AssetPathDistressHighLand, SoundId.SE.MapDistress, m_Player.MoveInput!.DistressSlip, () =>
        {
            onEnd();
            m_Player.MoveInput!.EndDistressSlip();
        });

    /// <summary>Covers the screen with a picture, while the robot is moved to the town. If the picture can't be loaded, the robot is moved at once.</summary>
    void ShowDistress(string path, SoundId.SE sound, Action? onShow, Action onEnd) =>
        ResourceManager
            .I.Load<SceneObject>(path)
            .AddOwner(m_Player)
            .ToFuture()
            .Observe(
                (template, _) =>
                {
                    if (!m_Player.Exists())
                        return;
                    onShow?.Invoke();
                    SoundManager.I.PlaySe(sound);
                    m_DistressUI = template is not null ? m_Map.UICreator?.Create(template) : null;
                    m_Player.Run(JumpAfter(m_DistressUI?.GetInChildren<Animator>(true), onEnd));
                }
            );

    IEnumerator JumpAfter(Animator? picture, Action onEnd)
    {
        while (picture.Exists() && picture.Current().NormalisedTime < 1)
            yield return null;
        MapJumpNearTown(onEnd, null);
    }

    /// <summary>Moves the robot to the place that the server has given the user.</summary>
    public void MapJumpNearTown(Action onJump, Action? onFadeIn)
    {
        m_Player.Way.DoMoveFloatOrigin();
        m_Player.EffectController?.ActivateEffLocator(false);
        m_Player.EffectController?.ActivateLegEffect(false);
        var place = UserManager.I.UserDataSet!.UserLocation!;
        m_Player.Jump.Execute(
            place.LatLng,
            null,
            () =>
            {
                m_IsSinking = false;
                m_DistressUI?.Destroy();
                m_DistressUI = null;
                Chara.PlayIdleImmidiate();
                m_Player.PutOnGround();
                Chara.EraseLegEffect(false);
                m_Player.EffectController?.ActivateEffLocator(true);
                m_Player.EffectController?.ActivateLegEffect(true);
                m_Player.EffectController?.ActivateSinkEffect(false);
                onJump();
            },
            DistressTransition,
            MapJumpController.FadeInType.MapJump,
            null,
            onFadeIn
        );
    }
}
