using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The small 3D stage of an event: its camera, and all that stands there by name.</summary>
public class EventStage : Component
{
    public enum Event
    {
        /// <summary>Payload: true when characters have appeared, so that what lies behind can make room; false when all have gone.</summary>
        ShowCharas = 0,
    }

    public const string AssetPath = "Prefabs/EventStage";

    Camera m_Camera;
    Transform m_ModelRoot;
    Light m_Sun;

    [NonSerialized]
    EventLight m_Light;
    readonly Dictionary<string, SceneObject> m_Objs = new(10);
    readonly Dictionary<string, IFuture<object?>> m_Loads = [];
    bool m_IsMotionTime,
        m_IsPeopled;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public Camera StageCamera => m_Camera;

    /// <summary>Characters and things stand below it.</summary>
    public Transform ModelRoot => m_ModelRoot;

    /// <summary>Seconds since the clock for recorded motions was started.</summary>
    public float MotionTime { get; private set; }

    protected override void OnCreated()
    {
        Screen.KeepsAwake = true;
        m_Light = new EventLight(this, m_Sun);
    }

    /// <summary>The dispatcher gets `ShowCharas`.</summary>
    public void Init(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    void TellCharas(bool isPeopled)
    {
        if (isPeopled == m_IsPeopled)
            return;
        m_IsPeopled = isPeopled;
        m_Dispatcher?.Dispatch(Event.ShowCharas, isPeopled);
    }

    protected override void OnDestroyed()
    {
        TellCharas(false);
        m_Objs.Clear();
        Screen.KeepsAwake = false;
        m_Light.Dispose();
    }

    protected override void OnFrame()
    {
        TellCharas(Charas.Any(chara => chara.IsVisible));
        if (m_IsMotionTime)
            MotionTime += Clock.Delta;
    }

    /// <summary>Things are found by their own names; a second one of a name is an error.</summary>
    public void AddObj(SceneObject obj) => m_Objs.Add(obj.Name, obj);

    public void RemoveObj(SceneObject obj) => m_Objs.Remove(obj.Name);

    public SceneObject? GetObj(string key) => m_Objs.GetValueOrDefault(key);

    // Movements take `moveTime` seconds of game time; 0 moves the object at once.
    public void MovePosObject(SceneObject obj, Vector3 pos, float moveTime, Action? onComplete = null) =>
        Move(obj.Transform.LocalPosition, pos, moveTime, value => obj.Transform.LocalPosition = value, onComplete);

    /// <summary>Turns each angle from its value to the new one, also the long way round.</summary>
    public void MoveRotateObject(SceneObject obj, Vector3 angle, float moveTime, Action? onComplete = null) =>
        Move(obj.Transform.LocalAngles, angle, moveTime, value => obj.Transform.LocalAngles = value, onComplete);

    public void MoveScaleObject(SceneObject obj, Vector3 scale, float moveTime, Action? onComplete = null) =>
        Move(obj.Transform.LocalScale, scale, moveTime, value => obj.Transform.LocalScale = value, onComplete);

    void Move(Vector3 from, Vector3 to, float moveTime, Action<Vector3> set, Action? onComplete)
    {
        var movement = Tween
            .Value(0, 1, moveTime, share => set(Vector3.Lerp(from, to, share)), this)
            .Ease(Easing.Linear)
            .OnComplete(() => onComplete?.Invoke());
        if (moveTime <= 0)
            movement.Kill(complete: true);
    }

    /// <summary>The clock for recorded motions begins at 0 after so many seconds.</summary>
    public void StartMotionTime(float delay) => Run(StartMotionTimeLater(delay));

    IEnumerator StartMotionTimeLater(float delay)
    {
        yield return WaitFor.Seconds(delay);
        m_IsMotionTime = true;
        MotionTime = 0;
    }

    public void PauseCharaMotion()
    {
        m_IsMotionTime = false;
        foreach (var chara in Charas)
            chara.PauseMotion();
    }

    public void ResumeCharaMotion()
    {
        m_IsMotionTime = true;
        foreach (var chara in Charas)
            chara.ResumeMotion();
    }

    public void PauseCharaVoice()
    {
        foreach (var chara in Charas)
            chara.PauseVoice();
    }

    public void ResumeCharaVoice()
    {
        foreach (var chara in Charas)
            chara.ResumeVoice();
    }

    /// <summary>All others look at the first one, who looks at the second, or straight ahead when that one isn't there.</summary>
    public void LookAt(string chara1, string chara2)
    {
        if (GetChara(chara1) is not { } speaker)
            return;
        foreach (var chara in Charas)
            if (chara != speaker)
                chara.LockAt(speaker.Transform);
        speaker.LockAt(GetObj(EventChara.ObjectNamePrefix + chara2)?.Transform ?? speaker.Transform);
    }

    /// <summary>For a close-up: hides the others, whom the edge of the picture would cut. Null shows everybody.</summary>
    public void ShowAlone(EventChara? speaker)
    {
        foreach (var chara in Charas)
            chara.StandAside(speaker is not null && chara != speaker);
    }

    /// <summary>Concurrent requests for a character share one future. It always succeeds, with null when the character can't be built.</summary>
    public IFuture<object?> LoadChara(string name, Func<IFuture<object?>> load)
    {
        if (GetLoading(name) is { } known)
            return known;
        var loading = m_Loads[name] = load();
        loading.ObserveComplete(() => m_Loads.Remove(name));
        return loading;
    }

    public IFuture<object?>? GetLoading(string name) => m_Loads.GetValueOrDefault(name);

    public EventChara? GetChara(string name) => GetObj(EventChara.ObjectNamePrefix + name)?.Get<EventChara>();

    IEnumerable<EventChara> Charas => m_Objs.Values.Select(obj => obj.Get<EventChara>()).OfType<EventChara>();

    public void HideObject(string objName)
    {
        if (m_ModelRoot.Object.Children.FirstOrDefault(child => child.Name == objName) is { } found)
            found.ActiveSelf = false;
    }

    /// <summary>One that is there already appears where it stands.</summary>
    public void ShowObject(string objName, SceneObject objRef, Vector3 pos)
    {
        if (m_ModelRoot.Object.Children.FirstOrDefault(child => child.Name == objName) is { } found)
        {
            found.ActiveSelf = true;
            return;
        }
        var obj = objRef.Copy(m_ModelRoot.Object);
        obj.Name = objName;
        obj.Transform.LocalPosition = pos;
        obj.SetLayer(Layer.UI3D, true);
        AddObj(obj);
    }

    public void SetHistry(EventHistry.Histry histry)
    {
        foreach (var (name, obj) in m_Objs)
            histry.Objs[name] = StageRecords.Take(obj);
    }

    public void Back(string key, EventHistry.ObjHistry value)
    {
        if (GetObj(key) is { } obj && obj.Exists())
            StageRecords.Restore(obj, value);
    }
}
