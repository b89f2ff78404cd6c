/*
 * Collects reports of fallen boxes and answers each new one with a DisplayScore event in viewport
 * coordinates. AddData drops a report for a place it already knows, then shows what has not been
 * shown yet. Entries stay in the list afterwards, because later reports are compared with them;
 * ResetScoreData empties it. Init binds the handlers and Dispose unbinds them.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Turns each box that is knocked out into points at its place in the camera's picture, once.</summary>
public class ScoreManager : Component
{
    public enum Event
    {
        DisplayScore = 0,
    }

    public enum ReceiveEvent
    {
        AddScoreData = 0,
        ResetScoreData = 1,
    }

    public class ScoreEffectData(int score, Vector3 position, int type)
    {
        public readonly int m_Score = score;
        public readonly Vector3 m_Pos = position;
        public readonly int m_Type = type;
        /// <summary>
        /// Set while the list is being walked, which relies on this being a class: a struct would
        /// give the loop copies.
        /// </summary>
        public bool m_IsShow;
    }

    /// <summary>The points rise above the box.</summary>
    const float OffsetY = 2;
    const float SamePlace = 0.00001f;

    readonly List<ScoreEffectData> m_ScoreDataList = [];
    IDispatcher? m_Dispatcher;
    GameCamera? m_TargetCamera;

    public static ScoreManager Create() => new SceneObject(typeof(ScoreManager).FullName!).Add<ScoreManager>();

    public void Init(IDispatcher dispatcher, GameCamera? camera)
    {
        // Both fields are set before Bind, since the handlers read them.
        m_Dispatcher = dispatcher;
        m_TargetCamera = camera;
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        Object.Destroy();
    }

    [EventHandler(ReceiveEvent.AddScoreData)]
    void AddData(BirdScoreEffectInfo info)
    {
        var place = new Vector3(info.Pos.X, info.Pos.Y, info.Pos.Z);
        // A box is recognised by its place alone: a second report at distance 0 adds nothing, even
        // with another score or type.
        if (!m_ScoreDataList.Exists(known => Vector3.Distance(known.m_Pos, place) < SamePlace))
            m_ScoreDataList.Add(new ScoreEffectData(info.Score, place, info.ObjType));
        foreach (var data in m_ScoreDataList.Where(data => !data.m_IsShow))
        {
            data.m_IsShow = true;
            Show(data);
        }
    }

    [EventHandler(ReceiveEvent.ResetScoreData)]
    void ResetData() => m_ScoreDataList.Clear();

    void Show(ScoreEffectData data)
    {
        // The viewport position travels in a new object, so the stored entry keeps the world
        // position needed for comparison.
        if (m_TargetCamera.Exists())
            m_Dispatcher!.Dispatch(
                Event.DisplayScore,
                new ScoreEffectData(
                    data.m_Score,
                    m_TargetCamera.Camera.WorldToViewport(data.m_Pos + Vector3.UnitY * OffsetY),
                    data.m_Type
                )
            );
    }
}
