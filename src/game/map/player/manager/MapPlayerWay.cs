using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The robot's way: the wear that it causes, the saves at the server, and the loading of the world around.</summary>
sealed class MapPlayerWay : MapPlayerAspect, IUserDataSetListener
{
    /// <summary>Metres between two positions that are reported to the server.</summary>
    const float PassedDistance = 200;
    const float UnloadAssetDistance = 500;

    Vector3 m_OldPosLoadEntity,
        m_OldPosLoadMap,
        m_OldPosUnLoadAsset,
        m_OldPosMoveFloatOrigin,
        m_OldPosRequest;
    float m_MeasureMovement;
    bool m_IsMapJump,
        m_HasNewPlaces;
    Field? m_Field;

    public MapPlayerWay(MapPlayerManager player, MapPlayerParam map)
        : base(player, map) => UserManager.I.RegisterUserDataSetListener(this);

    public override void Dispose()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
        base.Dispose();
    }

    /// <summary>Positions on the robot's way that haven't been reported to the server.</summary>
    public List<PositionData> MeasureMovementList { get; } = [];

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    /// <summary>Notes that the places around the robot have changed, so that they are requested again as soon as the robot is outdoors.</summary>
    void IUserDataSetListener.Notify(UserDataSet dataSet)
    {
        if (!dataSet.UpdatePoi || !m_Player.IsInitialized)
            return;
        UserManager.I.ClearUpdatePoi();
        m_HasNewPlaces = true;
    }

    /// <summary>Updates the world around the robot. It does at most one step in a frame, so that no frame takes too long.</summary>
    public void UpdateLoad()
    {
        var here = PlayerPos;
        // The origin stays while a treasure box or a quest's result moves the robot, since they put it back by its old coordinates.
        if (
            m_Player.IsWalking
            && Vector3.Distance(here, m_OldPosMoveFloatOrigin)
                >= m_Player.PlayerSetting.MoveFloatOriginDistance * m_Player.MapScale.X
        )
            DoMoveFloatOrigin();
        else if (m_HasNewPlaces || HasGone(ref m_OldPosRequest, m_Player.PlayerSetting.ApiRequestDistance))
        {
            m_HasNewPlaces = false;
            Dispatcher.Dispatch(Event.ApiRequest, new MovePosParam(here));
        }
        else if (HasGone(ref m_OldPosLoadMap, m_Player.PlayerSetting.MapLoadDistance))
            Dispatcher.Dispatch(Event.LoadMap, new MovePosParam(here));
        else if (HasGone(ref m_OldPosUnLoadAsset, UnloadAssetDistance))
            Dispatcher.Dispatch(Event.UnloadAsset);
        else if (HasGone(ref m_OldPosLoadEntity, m_Player.PlayerSetting.EntityLoadDistance))
            Dispatcher.Dispatch(Event.LoadEntity, new MovePosParam(here));
    }

    /// <summary>Returns true when the robot is at least this many metres from `from`, horizontally, and then sets `from` to its position.</summary>
    bool HasGone(ref Vector3 from, float distance)
    {
        if (((PlayerPos - from) with { Y = 0 }).Length() < distance * m_Player.MapScale.X)
            return false;
        from = PlayerPos;
        return true;
    }

    /// <summary>Moves the world so that the robot is at its origin again, since coordinates far from the origin are imprecise.</summary>
    public void DoMoveFloatOrigin()
    {
        var here = PlayerPos;
        Dispatcher.Dispatch(Event.MoveFloatOrigin, new MovePosParam(here));
        Chara.EraseLegEffect(true);
        m_OldPosMoveFloatOrigin = here with { X = 0, Z = 0 };
        m_Player.SetPlayerPosition(m_OldPosMoveFloatOrigin, false, true);
    }

    public void AddMovementDistance(CharacterMoveInput.AddUserMovementParam step)
    {
        Strength.AddMovementDistance(step);
        m_MeasureMovement += step.MoveDistanceRaw.Value;
        if (m_MeasureMovement > PassedDistance)
        {
            MeasureMovementList.Add(new PositionData(m_Player.GetPlayerPosToLatLng()));
            m_MeasureMovement = 0;
        }
        m_Map.Destinations?.UpdatePlayerNearPosition();
    }

    [EventHandler(MapNetworkRequestPassedPosition.Event.RemovePassedPosition)]
    void RemoveMovementList(PositionData[] positions) => MeasureMovementList.RemoveAll(positions.Contains);

    /// <summary>Called in each frame, and with `isForce` when somebody waits for the save; `onComplete` is then called even if nothing is saved.</summary>
    public void MapSave(bool isForce, Action? onComplete)
    {
        var isRefused =
            m_Player.GetCondition() == Condition.FACILITY
            || m_Player.Rest.IsResting
            || m_IsMapJump
            || m_Player.Legs.AreLost
            || m_Player.Garage.IsOpen
            || Strength.LegDurabilityController.WaitLegBreakProcess
            || !isForce && !m_Player.IsPlayerActive;
        if (isRefused)
            onComplete?.Invoke();
        else
            Strength.OnUpdateMapSave(isForce, onComplete);
    }

    [EventHandler(MiniMapManager.Event.MapSave)]
    void MapForceSave(MiniMapManager.MapSaveParam param) => MapSave(true, param.OnComp);

    /// <summary>Saves the robot's way at the server.</summary>
    public void RequestMapSave(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete, bool isForce)
    {
        if (m_Player.GetCondition() == Condition.FACILITY)
            Strength.Clear();
        else if (UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg) is not null)
        {
            Strength.RequestMapSave(isBlockUI, items, onComplete, isForce);
            return;
        }
        Dispatcher.Dispatch(Event.MapSaveEnd);
        onComplete?.Invoke();
    }

    public MapNetworkSaveParam GetMapSaveParam(bool isBlockUI)
    {
        var destination = m_Map.Destinations?.MapDestination;
        var param = new MapNetworkSaveParam
        {
            IsBlockUI = isBlockUI,
            Height = Chara.Transform.Position.Y / m_Player.MapScale.Y,
            DestinationMiniMapIconType = destination?.MiniMapIconType ?? default,
            DestinationQuestId = destination?.Quest?.QuestId,
        };
        param.Tell(m_Player.SendLocationData, Dispatcher);
        return param;
    }

    public void AfterRequestMapSave() => m_Player.MoveInput?.ResetMoveDistance();

    public void OnSuccessMapSave()
    {
        if (!m_Player.Exists())
            return;
        Strength.LegDurabilityController.OnSuccessMapSave();
        Dispatcher.Dispatch(Event.MapSaveEnd);
    }

    /// <summary>Saves the rest of the way when the map closes.</summary>
    public void OnDestroyScene()
    {
        if (CanTellRest)
            MapNetworkExit.Request(ExitParam());
    }

    /// <summary>Saves the rest of the way when the whole game closes or restarts. Ends with the server's answer.</summary>
    public IEnumerator TellRest()
    {
        if (!CanTellRest)
            yield break;
        yield return WaitFor.Callback(done => MapNetworkExit.RequestQuietly(ExitParam(), done));
    }

    /// <summary>False while the robot is carried somewhere. The server knows the new place already, and a save would put the robot back.</summary>
    bool CanTellRest =>
        m_Player is { IsInitialized: true, IsTeleport: false, Jump.IsJumping: false }
        && !m_IsMapJump
        && !Strength.LegDurabilityController.WaitLegBreakProcess
        && !IsOnTrain;

    /// <summary>True when the server's position for the robot is farther away than the robot can walk between two saves.</summary>
    bool IsOnTrain =>
        UserManager.I.UserDataSet?.UserLocation is { } known
        && MapMathUtil.CalculateDistanceSqr(m_Player.SendLocationData.PlayerLatLng, known.LatLng)
            > Math.Pow(m_Player.PlayerSetting.MapSaveDistance, 2);

    MapNetworkExitParam ExitParam()
    {
        var param = new MapNetworkExitParam();
        param.Tell(m_Player.SendLocationData, Dispatcher);
        return param;
    }

    /// <summary>Applies the speeds and costs of another region.</summary>
    [EventHandler(GoogleMapManager.Event.ChangeGroundID)]
    public void ChangeField(int fieldID)
    {
        if (MasterDataManager.I.Fields is not { Length: > 0 } fields)
        {
            AppLog.Map.Error("fieldsが見つかりません");
            return;
        }
        m_Field = Array.Find(fields, field => field.FieldId == fieldID) ?? fields[0];
        SetEquipmentSpeed(m_Player.MoveInput?.LegEquipment);
        Strength.ChangeField(m_Field);
    }

    [EventHandler(MapPlayerManager.Event.UpdateParam)]
    void OnTrained() => SetEquipmentSpeed(m_Player.MoveInput?.LegEquipment);

    public void SetEquipmentSpeed(Equipment? leg)
    {
        if (leg is null || m_Field is not { } field)
            return;
        var training = ArriveTime.Training;
        m_Player.MoveInput?.SetSpeedInfo(
            new Dictionary<FieldType, float>
            {
                [FieldType.Road] = training * field.SpeedCoefForRoad * leg.SpeedForRoad,
                [FieldType.Path] = training * field.SpeedCoefForPath * leg.SpeedForPath,
                [FieldType.Grass] = training * field.SpeedCoefForGrass * leg.SpeedForGrass,
                [FieldType.Railroad] = training * field.SpeedCoefForRailroad * leg.SpeedForRailroad,
                [FieldType.Water] = training * field.SpeedCoefForWater * leg.SpeedForWater,
            }
        );
    }

    /// <summary>Called before the world is built around another place.</summary>
    [EventHandler(MapJumpController.Event.MapJump)]
    void MapJump()
    {
        m_IsMapJump = true;
        var middle = new Vector3(0, Chara.Transform.Position.Y, 0);
        m_OldPosMoveFloatOrigin = m_OldPosRequest = m_OldPosLoadMap = m_OldPosUnLoadAsset = middle;
        m_Player.SetPlayerPosition(middle, true, false);
        Chara.ResetAngleXZ();
    }

    /// <summary>Called when the world around the new place has been built.</summary>
    [EventHandler(GoogleMapManager.Event.MapJump)]
    void EndMapJump()
    {
        m_Player.PutOnGround();
        m_Player.MoveInput?.EndJump(m_Player.GetPlayerPosToLatLng());
        m_Player.Ground.ResetFootType();
        Chara.EnableMove();
        m_IsMapJump = false;
        MapSave(true, null);
    }

    [EventHandler(MapStateStorySelect.Event.EndComplete)]
    void StorySelectEventEndComplete()
    {
        Chara.PlayItemGet(false);
        m_OldPosRequest = PlayerPos;
        Dispatcher.Dispatch(Event.ApiRequest, new MovePosParam(PlayerPos));
    }

    /// <summary>Saves after the scene of a new prefecture, since the answer brings that prefecture's quests. No screen may open before it has come.</summary>
    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (
            talk.Type
            is not (
                MapGeneralTalkType.FirstEnterPrefecture
                or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
            )
        )
            return;
        void Tell(bool isSaving) =>
            Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.ActiveOpenQuestMapSave, isSaving);
        Tell(true);
        RequestMapSave(true, null, () => Tell(false), false);
    }
}
