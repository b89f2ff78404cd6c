/*
 * Stands a quest's sign on the map and ties it to touch, radar and sounds. Setup has to run before
 * Place, which needs the data, the map and the ground ray. Remove starts the closing animation,
 * and the object is destroyed when that raises Hided.
 */
using Brevant;
using Brevant.Net;

/// <summary>A sign of a quest on the map, which the robot reads when it walks up to it.</summary>
public class MapSignboard : Component, IMapRaderObject
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }

    [NonSerialized]
    MapManager m_Map;
    Animator? m_Animator;
    MapTerrainRaycastHitController m_Ground;
    /// <summary>
    /// Cleared by Remove and not set again, so a sign on its way out can't be entered and leaves
    /// the radar.
    /// </summary>
    bool m_CanEnter = true;

    [NonSerialized]
    public Signboard Data;

    MapObjectRaderController.IconType IMapRaderObject.RaderType =>
        Data.Category == QuestCategory.Local
            ? MapObjectRaderController.IconType.LocalSignBoard
            : MapObjectRaderController.IconType.SignBoard;
    Vector3 IMapRaderObject.RaderPosition => Transform.Position;
    Color IMapRaderObject.RaderColor => Color.White;
    bool IMapRaderObject.IsOnRader => Object.Active && m_CanEnter;

    public void Setup(Signboard data, MapManager map, Action<Signboard> onEnter, bool isOfStory)
    {
        Data = data;
        m_Map = map;
        Object.Name = $"{Object.Name}_{data.SignboardId}";
        map.MaterialManager.EntryAll(Object, MapMaterialManager.OutLineSize.Size_M);
        m_Animator = Object.Get<Animator>();
        Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnAnimEvent);
        // Data is read at the moment of the touch, so data that MapSignboardManager has since
        // replaced is what gets passed on.
        MapTouch.Attach(Object, map.PlayerManager, () => onEnter(Data), () => m_CanEnter && IsAppeared, isOfStory);
        m_Ground = MapTerrainRaycastHitController.Attach(Object, 1, 0);
        Place();
        map.Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, this);
    }

    public void Place()
    {
        // Worked out afresh from the sign's coordinates, so one call serves both new data and a
        // moved origin.
        Transform.Position = Data.CreatePos(m_Map.GoogleMapManager);
        m_Ground.Reset();
    }

    void OnAnimEvent(string name)
    {
        if (name is "Created" or "PlayShowSE")
            SoundManager.I.PlaySe(SoundId.SE.MapQuestIconAppearance);
        else if (name == "PlayHideSE")
            SoundManager.I.PlaySe(SoundId.SE.MapQuestIconDisappear);
        else if (name == "Hided")
            Object.Destroy();
    }

    /// <summary>
    /// A sign lacking either its start or its end has no time limit. With both, the period decides
    /// whether the sign can be entered.
    /// </summary>
    bool IsAppeared =>
        string.IsNullOrEmpty(Data.AppearStartAt)
        || string.IsNullOrEmpty(Data.AppearEndAt)
        || TimeManager.I.IsPeriod(DateTime.Parse(Data.AppearStartAt), DateTime.Parse(Data.AppearEndAt));

    /// <summary>Removes the sign with an animation.</summary>
    public void Remove()
    {
        m_CanEnter = false;
        m_Animator?.SetTrigger("Remove");
    }
}
