/*
 * Runs the garage on the map and keeps the robot's model in step with what the player picks. A
 * request to open fills in the robot's data for the menu; the focus event then poses the robot and
 * remembers how it stood, and the unfocus event puts that back. In between, events change colours,
 * patterns, parts and attachments on `Robot`. Parts from the list, from quests and from the shop
 * all go through `ChangeParts`, whose last steps wait in a callback for the new model.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using static MapCustomCameraPosController;
using static MapPlayerManager;

/// <summary>The garage: the robot changes its parts and colours where it stands, or where a dungeon has room for it.</summary>
sealed class MapPlayerGarage(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>
    /// Colour entries count one higher than the indices of `ColorTypes`. If `LEG_COLOR_NO` were 4,
    /// the legs' colour would be read at index 4 and saved as entry 5.
    /// </summary>
    const int LEG_COLOR_ENTRY_NUM = RoboBuilder.LEG_COLOR_NO + 1;

    /// <summary>Degrees by which the robot is turned away from the camera.</summary>
    const float CustomAngle = 45;

    /// <summary>A tap may move by this many pixels, and must be within this many world units of the robot's middle.</summary>
    const float TapWay = 12,
        TapRadius = 1.3f;

    /// <summary>True while the garage is open. The robot's way isn't saved then.</summary>
    public bool IsOpen { get; private set; }
    /// <summary>
    /// Both are set in `OnCustomFocus` and used in `OnCustomUnFocus`. Only the Y of the angle is
    /// put back, and the position only inside a dungeon.
    /// </summary>
    Vector3 m_ReturnAngle,
        m_PrevPos;
    /// <summary>
    /// Made by the first `CheckTap` that finds valid input, and kept from then on.
    /// </summary>
    ClickHandler? m_Click;

    /// <summary>Opens the garage after a tap on the robot.</summary>
    public void CheckTap()
    {
        // The click handler and `OnTap` both read `InputManager.I`, so nothing may be made or
        // updated before it is valid.
        if (!InputManager.IsValid())
            return;
        m_Click ??= ClickHandler.Create(InputManager.I.CurrentInfo, OnTap, TapWay);
        // Off the walk, or while the stick is held, the handler gets no update, so steering the
        // robot isn't taken for a tap on it.
        if (m_Player is { IsOnWalk: true, IsOperated: false })
            m_Click.Update();
    }

    void OnTap()
    {
        var finger = InputManager.I.CurrentInfo.InputPosition;
        // The tap is judged on the screen, so its circle grows and shrinks with the robot. One
        // point lies 1.3 units above the robot's position, the other 1.3 units to the camera's
        // right of that. If they are 80 pixels apart in the window, a tap 79 pixels from the
        // middle counts, and one at 80 doesn't.
        var (middle, side) = (new Vector3(0, TapRadius, 0), m_Map.Camera.Transform.Right * TapRadius);
        var center = m_Map.Camera.WorldToWindow(Chara.Transform.Position + middle);
        var edge = m_Map.Camera.WorldToWindow(Chara.Transform.Position + middle + side);
        if (Vector2.Distance(center, new Vector2(finger.X, finger.Y)) < Vector2.Distance(center, edge))
            Chara.OnClickChara();
    }

    [EventHandler(ReceiveEvent.OnClickCustom)]
    void OnClickCustom(MapStateMainCustom.Param param)
    {
        // `IsOpen` becomes true only in `OnCustomFocus`, so this turns away requests that come
        // while the robot is already posed, not a second one sent before that.
        if (m_Player.Robot is null || IsOpen)
            return;
        m_Player.StopMove();
        param.IsSinking = m_Player.IsSink;
        param.RoboController = m_Player.Robot;
        param.UsedItems = m_Player.UsedItems;
        Dispatcher.Dispatch(Event.ShowCustomMenu, param);
    }

    [EventHandler(UIMapCustomMenuParts.Event.ShowPartsList)]
    void OnShowPartsList(int partsType)
    {
        // A type of part that has no focus for the camera sends no event at all, so the camera
        // stays as it is.
        if (GetFocusType((EquipmentType)partsType) is not { } focus)
            return;
        Dispatcher.Dispatch(
            Event.FocusCustomParts,
            new ShowPartsParam
            {
                FocusParam = Focus(focus, partsType),
                SinkInfo = m_Player.MoveInput!.SinkInfo,
                ElevationInfo = m_Player.MoveInput.ElevationInfo,
                RoboUsedItem = m_Player.UsedItemManager?.GetUsedItem((EquipmentType)partsType),
            }
        );
    }

    /// <summary>
    /// A colour entry belongs to no single type of part. The focus comes from the entry alone, and
    /// the type is passed as 0.
    /// </summary>
    [EventHandler(UIMapCustomListPattern.ColorEvent.Focus)]
    void OnShowCustomColorFocus(int entry) =>
        Dispatcher.Dispatch(Event.FocusColorParts, Focus(GetFocusTypeByColorEntry(entry), 0));

    CustomFocusParam Focus(FocusType focus, int partsType) =>
        new()
        {
            PartsInfos = m_Player.Robot!.PartsInfos,
            Chara = Chara.RotateRoot!,
            FocusType = focus,
            PartsType = partsType,
        };

    [EventHandler(MapStateMainCustom.Event.CustomFocus)]
    void OnCustomFocus()
    {
        var character = Chara;
        // The angle and the position must be kept before the robot is moved and turned below, or
        // `OnCustomUnFocus` would put back the pose of the garage.
        IsOpen = true;
        (m_ReturnAngle, m_PrevPos) = (character.ModelRot, PlayerPos);
        // Without a dungeon, or in one that has no menu point, the robot stays where it is and is
        // only put on the ground.
        if (m_Map.Dungeons?.InsideDungeon?.MenuPoint is { } place)
            m_Player.SetPlayerPosition(place.Position, false, true);
        else
            m_Player.PutOnGround();
        // The camera's position is taken at the robot's own height, so that the robot turns
        // without tipping up or down. The fixed angle is added after that: a robot that faces the
        // camera at 170 degrees ends at 215.
        character.LookAtImmediate(m_Map.Camera.Transform.Position with { Y = character.Transform.Position.Y });
        character.ModelRotateY(character.ModelRot.Y + CustomAngle);
        ShowFootprints(false);
        m_Player.EffectController!.ActivateSinkEffect(false);
        // A resting robot has its body hidden and a tent in its place, and neither would let the
        // player see the parts.
        character.ShowBody(true);
        m_Player.Rest.ShowTent(false);
        m_Player.Rest.RecoverTired();
        Dispatcher.Dispatch(Event.RaiseCustomFocus, character.Transform);
        // However often the robot changes in here, ポトン says something about it once.
        Dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.RegisterOncePlayType, MapGeneralTalkType.ChangeCustom);
    }

    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    void OnCustomUnFocus()
    {
        IsOpen = false;
        Chara.ModelRotateY(m_ReturnAngle.Y);
        // In a dungeon the robot may have been sent to the menu point, so it goes back to where it
        // stood. Outdoors the kept position isn't used, and the robot only sinks again as deep as
        // the ground there asks.
        if (m_Map.Dungeons?.InsideDungeon is not null)
            m_Player.SetPlayerPosition(m_PrevPos, false, true);
        else
            m_Player.Sink();
        // Whether the robot rests is read anew here, so one that still rests is hidden again.
        Chara.ShowBody(!m_Player.Rest.IsResting);
        m_Player.Rest.ShowTent(true);
        ShowFootprints(true);
        // The effect was switched off for the garage, and comes back only if the robot is sunk
        // now.
        m_Player.EffectController!.ActivateSinkEffect(m_Player.IsSink);
        m_Player.Guides.ChangeRadarSize();
        Dispatcher.Dispatch(
            MapGeneralEventManager.ReceiveEvent.UnRegisterOncePlayType,
            MapGeneralTalkType.ChangeCustom
        );
    }

    void ShowFootprints(bool isShow)
    {
        m_Player.EffectController!.ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Marks, isShow);
        m_Player.EffectController.ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Splatter, isShow);
    }

    [EventHandler(MapStateMainCustom.Event.OpenPatternList)]
    void OnOpenPatternList() => Chara.SetStay();

    [EventHandler(MapStateMainCustom.Event.ClosePatternList)]
    void OnClosePatternList() => Chara.UnsetStay();

    [EventHandler(ReceiveEvent.ChangeColor)]
    void ChangeColor(RoboBuilder.ColorParam param)
    {
        // The colour is written to the user's character before the colours are read back for the
        // robot. In the other order the robot could be given the old ones.
        UserManager.I.UserCharacter?.ApplyColor(param.ColorEntryNum, (int)param.ColorType);
        m_Player.Robot!.ChangeColor(param, UserManager.I.GetUserCharacterColors()!);
    }

    /// <summary>
    /// Changes only the robot that is shown. Unlike `ChangeColor` and `SetPartsColor`, it writes
    /// nothing to the user's character.
    /// </summary>
    [EventHandler(ReceiveEvent.SetColor)]
    void SetColors(int[] colors) => m_Player.Robot!.SetColorTypes(colors);

    [EventHandler(ReceiveEvent.SetPartsColor)]
    void SetPartsColor(RoboController.SetColorParam param)
    {
        UserManager.I.UserCharacter?.ApplyColor(param.ColorNum, (int)param.ColorType);
        m_Player.Robot!.SetColorType(param);
    }

    [EventHandler(ReceiveEvent.ResetColor)]
    void ResetBodyColor() => m_Player.Robot!.ResetBodyColor();

    [EventHandler(ReceiveEvent.ChangeMatCapPower)]
    void ChangeMatCapPower(RoboBuilder.MatCapParam param)
    {
        m_Player.Robot!.ChangeMatCap(param.MatCapType);
        UserManager.I.UserCharacter?.ApplyMatCap((int)param.MatCapType);
    }

    [EventHandler(ReceiveEvent.ActivateLegEffect)]
    void ShowLegEffect(RoboEquipEffectController.PartsEffActivateParam param) =>
        m_Player.EffectController!.ActivateLegPartsEffect(param.EffectType, param.IsActive);

    [EventHandler(UIMapCustomPartsList.Event.ChangeParts)]
    public void ChangeParts(RoboController.ChangePartsParam param) => ChangeParts(param, null);

    /// <summary>
    /// The quest hands over a callback, which `ChangeParts` also calls on the paths where nothing
    /// has to be loaded.
    /// </summary>
    [EventHandler(MapQuestManager.Event.RewardPartsSet)]
    void OnRewardPartsSet(MapQuestManager.PartsChangeParam param) => ChangeParts(param.Data, param.OnComplete);

    /// <summary>Puts on a part that was just bought. `bought` is null when the player has bought something else.</summary>
    [EventHandler(MapFacilityManager.Event.CompleteBuy)]
    void WearBought(RoboController.ChangePartsParam? bought)
    {
        if (bought is not null)
            ChangeParts(bought, null);
    }

    /// <summary>`onComplete` is called at once when the robot wears the part already.</summary>
    void ChangeParts(RoboController.ChangePartsParam param, Action? onComplete)
    {
        // With no part or no robot there is nothing to change, but the caller may be waiting for
        // `onComplete`, so it is called all the same.
        if (param.PartsParam is not { } part || m_Player.Robot is not { } robot)
        {
            onComplete?.Invoke();
            return;
        }
        // A pattern is changed at once by its model id. It needs no equipment data and no saved
        // colour, and skips the steps and sounds of `OnChangeParts`.
        if (part.PartsType == EquipmentType.Pattern)
        {
            robot.ChangePattern(part.ModelId);
            onComplete?.Invoke();
            return;
        }
        var equipment = MasterDataManager.I.FindEquipment(part.PartsType, part.PartsId);
        // The speed is set before the models are compared, because two legs can share a model.
        // When legs with id 3 give way to legs with id 4 and both use model 7, nothing is loaded
        // below, but the speed is still that of id 4.
        if (part.PartsType == EquipmentType.Leg)
            m_Player.Way.SetEquipmentSpeed(equipment);
        // Here no sound is played, and the part's own `OnComp` isn't called, since there is no new
        // model to give it.
        if (robot.GetPartsInfo(part.PartsType)?.ModelId == part.ModelId)
        {
            onComplete?.Invoke();
            return;
        }
        // Null when the user has no such part. The colour passed on is then 0.
        var own = UserManager.I.GetUserEquipmentSet(part.PartsType, part.PartsId);
        robot
            .ChangeParts(part.PartsType, part.ModelId, true, param.IsDefColor, (ColorType)(own?.Color ?? 0))
            .ObserveSuccess(model =>
            {
                // The used items hear of the change even when there is no model, whereas
                // `OnChangeParts` needs one.
                m_Player.UsedItemManager?.OnChangeParts(part.PartsType, model, part.ModelId);
                if (model is not null)
                    OnChangeParts(equipment, own, part, model);
                // This waits for the change, because `TellLegColor` reads the colour from the
                // robot, which must wear the new legs by then.
                if (part.PartsType == EquipmentType.Leg && param.IsDefColor)
                    TellLegColor();
                onComplete?.Invoke();
            });
    }

    /// <summary>
    /// Runs after the robot has changed its part, since the steps for legs take their pitch and
    /// sounds from the robot's `LowerParam`.
    /// </summary>
    void OnChangeParts(Equipment? equipment, UserEquipmentSet? own, RoboBuilder.PartsParam part, SceneObject model)
    {
        Chara.ChangeParts(part.PartsType, model);
        // This goes by the equipment data, so legs that aren't found there skip these steps. The
        // sound further down goes by the part itself.
        if (equipment?.EquipmentType == EquipmentType.Leg)
        {
            Strength.LegDurabilityController.OnChangeLegParts(own);
            m_Player.MoveInput!.ChangeParts(equipment, m_Player.Robot!.LowerParam?.PitchParam);
            m_Player.MoveSe.OnChangeLeg(m_Player.Robot.LowerParam);
            m_Player.Ground.ChangeEffectFieldType();
            m_Map.Status?.OnChangeLegParts(own);
            // Legs can bring a sound of their own, which plays together with the common one below.
            // An inactive robot changes silently.
            if (
                m_Player.IsPlayerActive
                && m_Player.Robot.LowerParam?.MoveSEParam.EquipSE is { } own2 and not SoundId.SE.None
            )
                SoundManager.I.PlaySe(own2);
        }
        if (m_Player.IsPlayerActive)
            SoundManager.I.PlaySe(
                part.PartsType == EquipmentType.Leg ? SoundId.SE.MapChangePartsLeg : SoundId.SE.MapChangePartsAccesory
            );
        // Called last, when the character and the legs' helpers already use the new model.
        part.OnComp?.Invoke(model);
    }

    /// <summary>Shows a part on the robot, but doesn't save it as worn. An id without a model removes the part.</summary>
    public void Wear(EquipmentType type, int modelId, Action<SceneObject?>? onWorn) =>
        m_Player
            .Robot!.ChangeParts(type, modelId, m_Player.IsPlayerActive, false, ColorType.None)
            .ObserveSuccess(model =>
            {
                // Null is passed on as well, since that is how the character learns that a part
                // was removed. Speed, durability and movement stay as they were.
                Chara.ChangeParts(type, model);
                onWorn?.Invoke(model);
            });

    /// <summary>Updates the garage's lists, if they are open, since new legs bring their own colour.</summary>
    void TellLegColor()
    {
        var color = m_Player.Robot!.ColorTypes[RoboBuilder.LEG_COLOR_NO];
        UserManager.I.UserCharacter?.ApplyColor(LEG_COLOR_ENTRY_NUM, (int)color);
        Dispatcher.Dispatch(
            MapStateMainCustom.ReceiveEvent.SetColor,
            new MapStateMainCustom.ChangeColorParam(LEG_COLOR_ENTRY_NUM, color)
        );
    }

    [EventHandler(ReceiveEvent.RequestCustomEquip)]
    public void RequestCustomEquip(MapNetworkCustomEquipParam param)
    {
        // Missing user data counts as both boosts being off.
        var worn = UserManager.I.UserDataSet?.UserMapAttribute;
        param.IsEnabledEnemyBoostEquipment = worn?.IsEnabledEnemyBoostEquipment == true;
        param.IsEnabledSearchBoostEquipment = worn?.IsEnabledSearchBoostEquipment == true;
        param.Tell(m_Player.SendLocationData, Dispatcher);
        MapNetworkCustomEquip.Request(param);
        Strength.Clear();
    }

    [EventHandler(UIMapCustomListPattern.ColorEvent.OnCustomZoomUp)]
    void OnCustomZoomUp() => m_Player.Robot!.StartTexture2x();

    [EventHandler(MapStateMainCustom.Event.EndCustomZoom)]
    void OnEndCustomZoom() => m_Player.Robot!.EndTexture2x();

    [EventHandler(ReceiveEvent.SetAttachment)]
    void SetAttachment(RoboController.AttachmentParam param)
    {
        // A locator holds one attachment. The old one must go first, since `RemoveAttachment` is
        // what destroys its object, and it would otherwise be left in the scene.
        if (m_Player.Robot!.GetAttachment(param.LocatorType) is { } old)
            RemoveAttachment(param.LocatorType, old);
        Chara.AddPartsAnim(param.Attachment);
        m_Player.Robot.SetAttachement(param);
    }

    [EventHandler(ReceiveEvent.DestroyAttachment)]
    void DestroyAttachment(RoboController.PartsLocatorType locator)
    {
        if (m_Player.Robot!.GetAttachment(locator) is { } attachment)
            RemoveAttachment(locator, attachment);
        // Done even when nothing was attached at this locator.
        m_Player.Robot.SetBodyExtraOffset(false);
    }

    /// <summary>The body sits higher on some legs while the robot walks. It stays so in screens that only interrupt the walk.</summary>
    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void LiftBody(MapStateMain.SubTransition next)
    {
        if (next == MapStateMain.SubTransition.Default)
            m_Player.Robot?.SetBodyExtraOffset(false);
        else if (
            next
            is not (
                MapStateMain.SubTransition.Drop
                or MapStateMain.SubTransition.UIPopUp
                or MapStateMain.SubTransition.Facility
                or MapStateMain.SubTransition.RegionChange
            )
        )
            m_Player.Robot?.ResetBodyExtraOffset(false);
    }

    void RemoveAttachment(RoboController.PartsLocatorType locator, SceneObject attachment)
    {
        Chara.RemovePartsAnim(attachment);
        m_Player.Robot!.RemoveAttachment(locator);
        // Destroyed last, when the character's animations and the robot have both let go of it.
        attachment.Destroy();
    }

    [EventHandler(ReceiveEvent.ActivateAttachment)]
    void ShowAttachment(RoboController.ActivateAttachmentParam param) => m_Player.Robot!.ShowAttachment(param);
}
