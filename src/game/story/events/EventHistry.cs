/*
 * Stores one `Histry` per operation index, so that a story can step back. `EventContext` calls
 * `Add` as operations start, and `Back` puts the recorded camera, stage objects and screen objects
 * in place again. The undo callbacks are only kept here: `EventContext` fetches them through
 * `OnBack` and runs them itself. `Back` leaves the records stored.
 */
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>How the stage stood as each operation began, for the way back.</summary>
public class EventHistry
{
    /// <summary>How many operations one step leads back.</summary>
    public const int BackCount = 2;

    public class Histry
    {
        public Vector3 CameraPos;
        public float CameraFov;

        /// <summary>What has happened to stage objects and to objects on the screen, by their names.</summary>
        public Dictionary<string, ObjHistry> Objs = [];
        public Dictionary<string, ObjHistry> UIObjs = [];
        public List<Action<bool>> OnBackList = [];
    }

    public class ObjHistry
    {
        public Vector3 Pos;
        public Vector3 Rotate;
        public Vector3 Scale = Vector3.One;
        public bool Show;
        public int animationStateNameHash;

        /// <summary>Seconds from the state's beginning.</summary>
        public float animationFixedTime;
        public int facialAnimationStateNameHash;
        public float facialAnimationFixedTime;
        public BlinkAnimParam? blinkAnimParam;
        public bool IsEyesLightOn;
    }

    readonly Dictionary<int, Histry> m_Histries = [];

    public IEnumerable<int> Keys => m_Histries.Keys;

    public bool Has(int key) => m_Histries.ContainsKey(key);

    /// <summary>
    /// Empty for a key without a record, since `EventContext` walks down a range that may have gaps
    /// or go below 0: from index 1 it asks for 1, 0 and -1.
    /// </summary>
    public IReadOnlyList<Action<bool>> OnBack(int key) =>
        m_Histries.TryGetValue(key, out var histry) ? histry.OnBackList : [];

    /// <summary>
    /// Throws on a key already stored, so `EventContext` asks `Has` first. The list is kept, not
    /// copied.
    /// </summary>
    public void Add(int key, EventManager mgr, List<Action<bool>> onBackList)
    {
        var histry = new Histry { OnBackList = onBackList };
        if (mgr.GetEventStage() is { } stage)
        {
            histry.CameraPos = stage.StageCamera.Transform.Position;
            histry.CameraFov = stage.StageCamera.FieldOfView;
            stage.SetHistry(histry);
        }
        ObjectsOf(mgr)?.SetHistry(histry);
        m_Histries.Add(key, histry);
    }

    /// <summary>False, with nothing changed, when the way is too short.</summary>
    public bool Back(int key, EventManager mgr)
    {
        // A step from index 5 asks for key 3 and needs at least four records; from index 3 it asks
        // for 1 and is refused.
        if (key < BackCount || key >= m_Histries.Count || !m_Histries.TryGetValue(key, out var histry))
            return false;
        if (mgr.GetEventStage() is { } stage)
        {
            stage.StageCamera.Transform.Position = histry.CameraPos;
            stage.StageCamera.FieldOfView = histry.CameraFov;
            foreach (var (name, record) in histry.Objs)
                stage.Back(name, record);
        }
        if (ObjectsOf(mgr) is not { } objects)
            return true;
        // Comes before the loop, so that objects missing from the record stay hidden.
        objects.HideObjectAll();
        foreach (var (name, record) in histry.UIObjs)
            objects.Back(name, record);
        return true;
    }

    static UIEventObjects? ObjectsOf(EventManager mgr) =>
        mgr.UIStacker.Exists() ? mgr.UIStacker.Get<UIEventObjects>() : null;
}
