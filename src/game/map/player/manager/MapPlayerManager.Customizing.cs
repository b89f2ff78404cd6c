/*
 * Lets the player dress and paint the robot on the map. `OnClickCustom` completes the menu's data
 * and passes it on; `OnCustomFocus` then turns the robot to the camera and hides what would
 * disturb the view, and `OnCustomUnFocus` undoes that from the saved angle and the present state.
 * Parts that are bought, won or picked all go through the private `ChangeParts`, which loads the
 * model and lets `OnChangeParts` inform whatever depends on it. Most colour handlers change both
 * the user's character and the visible robot, which have to agree. `RequestCustomEquip` takes the
 * result to the server.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using static MapCustomCameraPosController;

// The garage: the robot changes its parts and colours where it stands.
public partial class MapPlayerManager
{
    /// <summary>
    /// An entry number is one higher than the index in `ColorTypes`: `TellLegColor` reads index
    /// `LEG_COLOR_NO` and stores the colour under this number.
    /// </summary>
    const int LEG_COLOR_ENTRY_NUM = RoboBuilder.LEG_COLOR_NO + 1;

    /// Degrees by which it shows its side to the camera.
    const float CustomAngle = 45;

    /// Pixels that a finger may move in a tap, and world units round the robot's middle that belong to it.
    const float TapWay = 12,
        TapRadius = 1.3f;

    /// <summary>
    /// True between `OnCustomFocus` and `OnCustomUnFocus`.
    /// </summary>
    bool m_IsCustomFocus;
    /// <summary>
    /// The model's angles before it was turned to the camera; only Y is used on the way back.
    /// </summary>
    Vector3 m_ReturnAngle;
    ClickHandler? m_Click;

    /// A part is looked at, and its list opens.
    public class ShowPartsParam
    {
        public CustomFocusParam FocusParam;
        public MapPlayerSinkInfo? SinkInfo;
        public PlayerElevationInfo? ElevationInfo;
        public IRoboUsedItem? RoboUsedItem;
    }

    /// A tap on the robot opens the garage.
    void CheckTap()
    {
        if (!InputManager.IsValid())
            return;
        // Made at the first valid input, then kept. It is updated only in the default state and
        // while nobody steers, so a finger that moves the robot doesn't open the garage.
        m_Click ??= ClickHandler.Create(InputManager.I.CurrentInfo, OnTap, TapWay);
        if (IsCurrentDefault && !IsOperated)
            m_Click.Update();
    }

    void OnTap()
    {
        var finger = InputManager.I.CurrentInfo.InputPosition;
        // The radius is measured on the screen, by projecting a second point to the camera's
        // right, so the area shrinks as the camera moves away. With the middle at (500, 400) and
        // the edge at (560, 400) the radius is 60 pixels; a finger at (530, 440) is 50 away and
        // hits.
        var (middle, side) = (new Vector3(0, TapRadius, 0), m_Map.Camera.Transform.Right * TapRadius);
        var center = m_Map.Camera.WorldToWindow(m_MapChara!.Transform.Position + middle);
        var edge = m_Map.Camera.WorldToWindow(m_MapChara.Transform.Position + middle + side);
        if (Vector2.Distance(center, new Vector2(finger.X, finger.Y)) < Vector2.Distance(center, edge))
            m_MapChara.OnClickChara();
    }

    [EventHandler(ReceiveEvent.OnClickCustom)]
    void OnClickCustom(MapStateMainCustom.Param param)
    {
        // `&&` binds first: it goes on in the default state or at rest, and in no other.
        if (m_RoboController == null || !IsCurrentDefault && !IsResting)
            return;
        StopMove();
        param.IsSinking = IsSink;
        param.RoboController = m_RoboController;
        param.UsedItems = UsedItems;
        Dispatcher.Dispatch(Event.ShowCustomMenu, param);
    }

    [EventHandler(UIMapCustomMenuParts.Event.ShowPartsList)]
    void OnShowPartsList(int partsType)
    {
        // Kinds of parts that the camera has no focus for are passed over.
        if (GetFocusType((EquipmentType)partsType) is not { } focus)
            return;
        Dispatcher.Dispatch(
            Event.FocusCustomParts,
            new ShowPartsParam
            {
                FocusParam = Focus(focus, partsType),
                SinkInfo = m_Input!.SinkInfo,
                ElevationInfo = m_Input.ElevationInfo,
                RoboUsedItem = m_MapRoboUsedItemMgr?.GetUsedItem((EquipmentType)partsType),
            }
        );
    }

    /// <summary>
    /// A colour belongs to no single kind of part, so 0 is passed for it.
    /// </summary>
    [EventHandler(UIMapCustomListPattern.ColorEvent.Focus)]
    void OnShowCustomColorFocus(int entry) =>
        Dispatcher.Dispatch(Event.FocusColorParts, Focus(GetFocusTypeByColorEntry(entry), 0));

    CustomFocusParam Focus(FocusType focus, int partsType) =>
        new()
        {
            PartsInfos = m_RoboController!.PartsInfos,
            Chara = m_MapChara!.RotateRoot!,
            FocusType = focus,
            PartsType = partsType,
        };

    [EventHandler(MapStateMainCustom.Event.CustomFocus)]
    void OnCustomFocus()
    {
        var character = m_MapChara!;
        m_IsCustomFocus = true;
        HoldStick();
        ShowGuides(false);
        ShowStatusUI(false);
        // Must be read before the next two lines turn the model, or the robot wouldn't get its old
        // direction back.
        m_ReturnAngle = character.ModelRot;
        // The camera's position is taken at the robot's own height, so that it turns without
        // tilting.
        character.LookAtImmediate(m_Map.Camera.Transform.Position with { Y = character.Transform.Position.Y });
        // Added to the angle that faces the camera: 170 degrees become 215.
        character.ModelRotateY(character.ModelRot.Y + CustomAngle);
        ShowFootprints(false);
        EffectController!.ActivateSinkEffect(false);
        // At rest the body is hidden, but the garage needs it; `OnCustomUnFocus` hides it again if
        // the robot still rests.
        character.ShowBody(true);
        m_Tent?.Object.ActiveSelf = false;
        m_ChargingEff?.ActiveSelf = false;
        RecoverTired();
        Dispatcher.Dispatch(Event.RaiseCustomFocus, character.Transform);
    }

    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    void OnCustomUnFocus()
    {
        m_IsCustomFocus = false;
        ReturnStick();
        // A resting robot gets its tent back, but neither guides, status nor body.
        ShowGuides(!IsResting);
        ShowStatusUI(!IsResting);
        m_MapChara!.ModelRotateY(m_ReturnAngle.Y);
        m_MapChara.ShowBody(!IsResting);
        m_Tent?.Object.ActiveSelf = true;
        m_ChargingEff?.ActiveSelf = true;
        ShowFootprints(true);
        // Taken from the present state and not from a saved one, since new legs may have changed
        // whether it sinks.
        EffectController!.ActivateSinkEffect(IsSink);
        m_RadarCtrl?.ChangeRadarSize();
    }

    void ShowFootprints(bool isShow)
    {
        EffectController!.ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Marks, isShow);
        EffectController.ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Splatter, isShow);
    }

    [EventHandler(MapStateMainCustom.Event.OpenPatternList)]
    void OnOpenPatternList() => m_MapChara!.SetStay();

    [EventHandler(MapStateMainCustom.Event.ClosePatternList)]
    void OnClosePatternList() => m_MapChara!.UnsetStay();

    [EventHandler(ReceiveEvent.ChangeColor)]
    void ChangeColor(RoboBuilder.ColorParam param)
    {
        // The character's data is written first; the robot is then given the user's colours as a
        // whole.
        UserManager.I.UserCharacter?.ApplyColor(param.ColorEntryNum, (int)param.ColorType);
        m_RoboController!.ChangeColor(param, UserManager.I.GetUserCharacterColors()!);
    }

    /// <summary>
    /// Changes only the visible robot; the user's character keeps its colours.
    /// </summary>
    [EventHandler(ReceiveEvent.SetColor)]
    void SetColors(int[] colors) => m_RoboController!.SetColorTypes(colors);

    [EventHandler(ReceiveEvent.SetPartsColor)]
    void SetPartsColor(RoboController.SetColorParam param)
    {
        UserManager.I.UserCharacter?.ApplyColor(param.ColorNum, (int)param.ColorType);
        m_RoboController!.SetColorType(param);
    }

    [EventHandler(ReceiveEvent.ResetColor)]
    void ResetBodyColor() => m_RoboController!.ResetBodyColor();

    [EventHandler(ReceiveEvent.ChangeMatCapPower)]
    void ChangeMatCapPower(RoboBuilder.MatCapParam param)
    {
        m_RoboController!.ChangeMatCap(param.MatCapType);
        UserManager.I.UserCharacter?.ApplyMatCap((int)param.MatCapType);
    }

    [EventHandler(ReceiveEvent.ActivateLegEffect)]
    void ShowLegEffect(RoboEquipEffectController.PartsEffActivateParam param) =>
        EffectController!.ActivateLegPartsEffect(param.EffectType, param.IsActive);

    [EventHandler(UIMapCustomPartsList.Event.ChangeParts)]
    void ChangeParts(RoboController.ChangePartsParam param) => ChangeParts(param, null);

    [EventHandler(MapQuestManager.Event.RewardPartsSet)]
    void WearReward(MapQuestManager.PartsChangeParam param) => ChangeParts(param.Data, param.OnComplete);

    /// None when only something else was bought.
    [EventHandler(MapFacilityManager.Event.CompleteBuy)]
    void WearBought(RoboController.ChangePartsParam? bought)
    {
        if (bought != null)
            ChangeParts(bought, null);
    }

    /// `onComplete` comes at once for what it wears already.
    void ChangeParts(RoboController.ChangePartsParam param, Action? onComplete)
    {
        if (param.PartsParam is not { } part || m_RoboController is not { } robot)
        {
            // Whoever waits for the change is called even when there is nothing to change.
            onComplete?.Invoke();
            return;
        }
        // A pattern is put on the robot directly, so neither equipment nor a new model is looked
        // up.
        if (part.PartsType == EquipmentType.Pattern)
        {
            robot.ChangePattern(part.ModelId);
            onComplete?.Invoke();
            return;
        }
        var equipment = MasterDataManager.I.FindEquipment(part.PartsType, part.PartsId);
        // Stands before the comparison of models, so legs with another id but the same model still
        // bring their own speed.
        if (part.PartsType == EquipmentType.Leg)
            SetEquipmentSpeed(equipment);
        // The same model isn't loaded again; `OnChangeParts` and the part's `OnComp` are left out
        // then.
        if (robot.GetPartsInfo(part.PartsType)?.ModelId == part.ModelId)
        {
            onComplete?.Invoke();
            return;
        }
        // A part that the user doesn't own, or one without a colour, is loaded with colour 0.
        var own = UserManager.I.GetUserEquipmentSet(part.PartsType, part.PartsId);
        robot
            .ChangeParts(part.PartsType, part.ModelId, true, param.IsDefColor, (ColorType)(own?.Color ?? 0))
            .ObserveSuccess(model =>
            {
                m_MapRoboUsedItemMgr?.OnChangeParts(part.PartsType, model, part.ModelId);
                // Without a model this step alone is skipped; `onComplete` still comes.
                if (model != null)
                    OnChangeParts(equipment, own, part, model);
                // Only after the change, because the colour is read from the robot that already
                // wears the new legs.
                if (part.PartsType == EquipmentType.Leg && param.IsDefColor)
                    TellLegColor();
                onComplete?.Invoke();
            });
    }

    void OnChangeParts(Equipment? equipment, UserEquipmentSet? own, RoboBuilder.PartsParam part, SceneObject model)
    {
        m_MapChara!.ChangeParts(part.PartsType, model);
        // Everything that depends on the legs is told here: durability, movement, sound, ground
        // effects and status. `LowerParam` is read from the robot, which has the new legs by now.
        if (equipment?.EquipmentType == EquipmentType.Leg)
        {
            m_StaminaMgr.LegDurabilityController.OnChangeLegParts(own);
            m_Input!.ChangeParts(equipment, m_RoboController!.LowerParam?.PitchParam);
            m_MoveSe.OnChangeLeg(m_RoboController.LowerParam);
            ChangeEffectFieldType();
            m_Map.Status?.OnChangeLegParts(own);
            // Legs with a sound of their own play it in addition to the common one below.
            if (IsPlayerActive && m_RoboController.LowerParam?.MoveSEParam.EquipSE is { } own2 and not SoundId.SE.None)
                SoundManager.I.PlaySe(own2);
        }
        if (IsPlayerActive)
            SoundManager.I.PlaySe(
                part.PartsType == EquipmentType.Leg ? SoundId.SE.MapChangePartsLeg : SoundId.SE.MapChangePartsAccesory
            );
        // Last, so that the receiver finds the character and the movement already changed.
        part.OnComp?.Invoke(model);
    }

    /// Not for good: the user's own part stays as it is. Without an id the place is empty.
    public void Wear(EquipmentType type, int modelId, Action<SceneObject?>? onWorn) =>
        m_RoboController!
            .ChangeParts(type, modelId, IsPlayerActive, false, ColorType.None)
            .ObserveSuccess(model =>
            {
                // The model may be null, which empties the place. Speed, durability and movement
                // aren't touched, unlike in `ChangeParts`.
                m_MapChara!.ChangeParts(type, model);
                onWorn?.Invoke(model);
            });

    /// New legs bring their colour with them. The garage's lists show it, if one is open.
    void TellLegColor()
    {
        var color = m_RoboController!.ColorTypes[RoboBuilder.LEG_COLOR_NO];
        UserManager.I.UserCharacter?.ApplyColor(LEG_COLOR_ENTRY_NUM, (int)color);
        Dispatcher.Dispatch(
            MapStateMainCustom.ReceiveEvent.SetColor,
            new MapStateMainCustom.ChangeColorParam(LEG_COLOR_ENTRY_NUM, color)
        );
    }

    [EventHandler(ReceiveEvent.RequestCustomEquip)]
    void RequestCustomEquip(MapNetworkCustomEquipParam param)
    {
        // Without user data or attributes both boosts are sent as false.
        var worn = UserManager.I.UserDataSet?.UserMapAttribute;
        param.IsEnabledEnemyBoostEquipment = worn?.IsEnabledEnemyBoostEquipment == true;
        param.IsEnabledSearchBoostEquipment = worn?.IsEnabledSearchBoostEquipment == true;
        param.Tell(SendLocationData, Dispatcher);
        MapNetworkCustomEquip.Request(param);
        m_StaminaMgr.Clear();
    }
}
