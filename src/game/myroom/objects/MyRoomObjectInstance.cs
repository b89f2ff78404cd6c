using Brevant.Net;

namespace Brevant;

/// <summary>Shows a piece of furniture. The nodes between it and its model each do one thing: the first shifts and lifts it, the next turns with it, the last is raised when it is chosen.</summary>
public class MyRoomObjectInstance : Component
{
    const string ModelPath = "Live/Track/Objects/MyRoom/{0}";
    const float TurnSeconds = 0.1f,
        ShrinkSeconds = 0.2f;

    /// <summary>Things on the floor lie above rugs, things on walls before posters.</summary>
    protected const float FloorZFightOffset = 0.02f,
        WallZFightOffset = 0.006f;

    public class InstanceParam
    {
        public required ObjectParam Param;

        /// <summary>The room's own record, into which confirmed changes go.</summary>
        public required UserMyRoomObject Info;
        public required Transform Parent;
    }

    protected InstanceParam m_InstanceParam;
    protected SceneObject? m_Instance;
    protected bool m_isLoaded;
    protected bool m_isStopInstantiate;
    Tween? m_Turn;

    public Transform ModelRoot { get; set; }
    public Transform PivotRoot { get; set; }
    public Transform HeightRoot { get; set; }

    /// <summary>The piece's model, once it is there.</summary>
    public SceneObject? Instance => m_Instance;
    public int Id => Info.ManageId;
    public bool IsLoaded => m_isLoaded;
    public UserMyRoomObject Info => m_InstanceParam.Info;
    public MyRoomFloorSetting Setting => m_InstanceParam.Param.Setting;
    public int StandardLayer => m_InstanceParam.Param.StandardLayer;
    public int TransparentLayer => m_InstanceParam.Param.TransparentLayer;

    public virtual void Initialize(InstanceParam param)
    {
        m_InstanceParam = param;
        Transform.SetParent(param.Parent, keepWorldPlace: false);
        CreateRoot(param.Info);
        Place(Info);
        LoadObject(Info);
    }

    /// <summary>Moves the piece under another node without moving it in the world.</summary>
    public void SetParent(Transform parent) => Transform.SetParent(parent, keepWorldPlace: true);

    void CreateRoot(UserMyRoomObject info)
    {
        ModelRoot = new SceneObject("ModelRoot", Object).Transform;
        PivotRoot = new SceneObject("PivotRoot", ModelRoot.Object).Transform;
        HeightRoot = new SceneObject("HeightRoot", PivotRoot.Object).Transform;
        AdjustRoot(info.MyRoomObject);
    }

    /// <summary>Keeps it in the middle of its cells, however it is turned.</summary>
    void AdjustRoot(MyRoomObject thing)
    {
        var half = Setting.GridHalfVolume;
        var offset = new Vector3(thing.IsWidthOdd ? half : 0, 0, thing.IsDepthOdd && !thing.IsWall ? half : 0);
        (thing.IsAreaEven ? ModelRoot : PivotRoot).LocalPosition = offset;
    }

    /// <summary>Puts the piece where a record says, and turns it so, at once.</summary>
    internal void Place(UserMyRoomObject info)
    {
        if (info.MyRoomObject.IsWall)
            MoveWall(info.PositionX, info.PositionY, info.PositionZ, info.DirectionNum);
        else
            MoveFloor(info.PositionX, info.PositionY, info.PositionZ);
        Rotate(info.DirectionNum, isImmediate: true);
    }

    public void MoveFloor(int x, int y, int z) => Transform.LocalPosition = new Vector3(x, y, z) * Setting.GridVolume;

    /// <summary>Puts the thing on the wall behind the cell, opposite to the direction that it faces.</summary>
    public void MoveWall(int x, int y, int z, int direction) =>
        MoveFloor(
            direction == (int)MyRoomObjectDirection.Left ? x + 1 : x,
            y,
            direction == (int)MyRoomObjectDirection.Back ? z + 1 : z
        );

    public void Rotate(int direction, bool isImmediate)
    {
        m_Turn?.Kill();
        // Forward counts as a whole turn, so that the step from the left keeps its direction of rotation.
        var angle = direction == (int)MyRoomObjectDirection.Forward ? 360 : direction * 90f;
        if (isImmediate)
            SetYaw(angle);
        else
            m_Turn = Tween.Value(ModelRoot.Angles.Y, angle, TurnSeconds, SetYaw, this).Ease(Easing.Linear);
    }

    void SetYaw(float angle) => ModelRoot.Rotation = Rotations.FromAngles(new Vector3(0, angle, 0));

    /// <summary>`height` is that of what the piece stands on.</summary>
    public void SetHeight(int height)
    {
        var lift = height * MyRoomUtility.ObjectHeightVolume;
        var thing = Info.MyRoomObject;
        ModelRoot.LocalPosition = thing.IsWall
            ? PivotRoot.Forward * (lift + (thing.IsWallRug ? 1 : 2) * WallZFightOffset)
            : ModelRoot.LocalPosition with
            {
                Y = lift + FloorZFightOffset,
            };
    }

    public void LoadObject(UserMyRoomObject info) =>
        ResourceManager
            .I.Load<SceneObject>(string.Format(ModelPath, info.MyRoomObjectId))
            .AddOwner(Transform)
            .ObserveSuccess(template =>
            {
                if (!m_isStopInstantiate && !IsDestroyed)
                    SetupInstance(template, info);
            });

    /// <summary>Discards a model that is still loading.</summary>
    public void StopInstantiate() => m_isStopInstantiate = true;

    public virtual void SetupInstance(SceneObject template, UserMyRoomObject info)
    {
        m_Instance = template.Copy(HeightRoot);
        m_Instance.SetLayer(StandardLayer, true);
        if (info.MyRoomObject.IsWall && m_Instance.GetInChildren<MeshRenderer>() is { } renderer)
            renderer.CastsShadow = false;
        m_isLoaded = true;
    }

    protected void RemoveAnimation(Action onComplete) =>
        PivotRoot.ScaleTo(Vector3.Zero, ShrinkSeconds).Ease(Easing.InQuad).OnComplete(onComplete);
}
