using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static Map.Controller.CharacterMoveInput;

// The robot's way: what it wears down, what the server hears of it, and what it lets the world load.
public partial class MapPlayerManager
{
    /// Metres between two places that the server hears of.
    const float PassedDistance = 200;
    const float UnloadAssetDistance = 500;

    Vector3 m_OldPosLoadEntity,
        m_OldPosLoadMap,
        m_OldPosUnLoadAsset,
        m_OldPosMoveFloatOrigin,
        m_OldPosRequest;
    float m_MeasureMovement;
    bool m_IsMapJump;

    /// Where the robot passed, until a request has told it.
    public List<PositionData> MeasureMovementList { get; } = [];

    /// One thing at a time, so that no frame has to do it all.
    void UpdateLoad()
    {
        var here = PlayerPos;
        if (Vector3.Distance(here, m_OldPosMoveFloatOrigin) >= PlayerSetting.MoveFloatOriginDistance * MapScale.X)
            DoMoveFloatOrigin();
        else if (HasGone(ref m_OldPosRequest, PlayerSetting.ApiRequestDistance))
            Dispatcher.Dispatch(Event.ApiRequest, new MovePosParam(here));
        else if (HasGone(ref m_OldPosLoadMap, PlayerSetting.MapLoadDistance))
            Dispatcher.Dispatch(Event.LoadMap, new MovePosParam(here));
        else if (HasGone(ref m_OldPosUnLoadAsset, UnloadAssetDistance))
            Dispatcher.Dispatch(Event.UnloadAsset);
        else if (HasGone(ref m_OldPosLoadEntity, PlayerSetting.EntityLoadDistance))
            Dispatcher.Dispatch(Event.LoadEntity, new MovePosParam(here));
    }

    /// Metres, whatever the height; then it counts from here.
    bool HasGone(ref Vector3 from, float distance)
    {
        if (((PlayerPos - from) with { Y = 0 }).Length() < distance * MapScale.X)
            return false;
        from = PlayerPos;
        return true;
    }

    /// Far from the middle of the world numbers get coarse: the world moves instead, and the robot stands in its middle again.
    void DoMoveFloatOrigin()
    {
        var here = PlayerPos;
        Dispatcher.Dispatch(Event.MoveFloatOrigin, new MovePosParam(here));
        m_MapChara!.EraseLegEffect(true);
        m_OldPosMoveFloatOrigin = here with { X = 0, Z = 0 };
        SetPlayerPosition(m_OldPosMoveFloatOrigin, false, true);
    }

    public void AddMovementDistance(AddUserMovementParam step)
    {
        m_StaminaMgr.AddMovementDistance(step);
        m_MeasureMovement += step.MoveDistanceRaw.Value;
        if (m_MeasureMovement > PassedDistance)
        {
            MeasureMovementList.Add(new PositionData(GetPlayerPosToLatLng()));
            m_MeasureMovement = 0;
        }
        m_Map.Destinations?.UpdatePlayerNearPosition();
    }

    [EventHandler(MapNetworkRequestPassedPosition.Event.RemovePassedPosition)]
    void RemoveMovementList(PositionData[] positions) => MeasureMovementList.RemoveAll(positions.Contains);

    /// Each frame, and forced when somebody waits for it; then `onComplete` comes in any case.
    void MapSave(bool isForce, Action? onComplete)
    {
        m_StaminaMgr.OnUpdate();
        var isRefused =
            m_Condition == Condition.FACILITY
            || IsResting
            || m_IsMapJump
            || m_IsDestructLeg
            || m_IsCustomFocus
            || m_StaminaMgr.LegDurabilityController.WaitLegBreakProcess
            || !isForce && !IsPlayerActive;
        if (isRefused)
            onComplete?.Invoke();
        else
            m_StaminaMgr.OnUpdateMapSave(isForce, onComplete);
    }

    [EventHandler(MiniMapManager.Event.MapSave)]
    void MapForceSave(MiniMapManager.MapSaveParam param) => MapSave(true, param.OnComp);

    /// Tells the server how far the robot came.
    public void RequestMapSave(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete, bool isForce)
    {
        if (m_Condition == Condition.FACILITY)
            m_StaminaMgr.Clear();
        if (m_Condition != Condition.FACILITY && UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg) != null)
        {
            m_StaminaMgr.RequestMapSave(isBlockUI, items, onComplete, isForce);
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
            Height = m_MapChara!.Transform.Position.Y / MapScale.Y,
            DestinationMiniMapIconType = destination?.MiniMapIconType ?? default,
            DestinationQuestId = destination?.Quest?.QuestId,
        };
        param.Tell(SendLocationData, Dispatcher);
        return param;
    }

    public void AfterRequestMapSave() => m_Input?.ResetMoveDistance();

    public void OnSuccessMapSave()
    {
        if (!this.Exists())
            return;
        m_OldPosRequest = PlayerPos;
        m_StaminaMgr.LegDurabilityController.OnSuccessMapSave();
        Dispatcher.Dispatch(Event.MapSaveEnd);
    }

    /// The map closes: the server hears the rest.
    public void OnDestroyScene()
    {
        if (!IsInitialized)
            return;
        var param = new MapNetworkExitParam();
        param.Tell(SendLocationData, Dispatcher);
        MapNetworkExit.Request(param);
    }

    /// Each region has speeds and costs of its own.
    [EventHandler(GoogleMapManager.Event.ChangeGroundID)]
    void ChangeField(int fieldID)
    {
        if (MasterDataManager.I.Fields is not { Length: > 0 } fields)
        {
            AppLog.Map.Error("fieldsが見つかりません");
            return;
        }
        m_Field = Array.Find(fields, field => field.FieldId == fieldID) ?? fields[0];
        SetEquipmentSpeed(m_Input?.LegEquipment);
        m_StaminaMgr.ChangeField(m_Field);
    }

    Field? m_Field;

    void SetEquipmentSpeed(Equipment? leg)
    {
        if (leg == null || m_Field is not { } field)
            return;
        m_Input?.SetSpeedInfo(
            new Dictionary<FieldType, float>
            {
                [FieldType.Road] = field.SpeedCoefForRoad * leg.SpeedForRoad,
                [FieldType.Path] = field.SpeedCoefForPath * leg.SpeedForPath,
                [FieldType.Grass] = field.SpeedCoefForGrass * leg.SpeedForGrass,
                [FieldType.Railroad] = field.SpeedCoefForRailroad * leg.SpeedForRailroad,
                [FieldType.Water] = field.SpeedCoefForWater * leg.SpeedForWater,
            }
        );
    }
}
