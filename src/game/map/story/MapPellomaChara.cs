using Brevant;
using Brevant.Share;
using Quorix.FutureEx;

/// <summary>A performer as she stands in the town, twice as large as the people there, with a ring at her feet.</summary>
public class MapPellomaChara : Component
{
    public enum Event
    {
        /// <summary>With the one who stands in the town now.</summary>
        Placed = 0,
    }

    const float Scale = 2,
        RingDegreesASecond = 10,
        RingHeight = 0.3f;

    /// <summary>How far from the line of sight over the robot she stands when she speaks, in units of the world, and the seconds of her way there.</summary>
    const float BesideRobot = 1.9f,
        StepTime = 0.4f;
    static readonly Color s_PellomaRingColor = new(1, 0.45f, 0.73f);

    Transform? m_CircleRoot;

    [NonSerialized]
    MapManager m_Map;

    public int PellomaId { get; private set; }

    public bool IsMet { get; private set; }

    /// <summary>Shows her name over the roofs until the robot, which has to find her among others, has come to her.</summary>
    public void WaitForRobot() =>
        m_Map.PoiManager.Balloons.Create<UI3DMapTalkBalloon>(UI3DMapTalkBalloon.AssetPath, balloon =>
            balloon.Setup(this, MasterDataManager.I.FindPelloma(PellomaId)?.ShortName ?? "")
        );

    /// <summary>The robot has come to her: what has shown the way goes.</summary>
    public void Greet()
    {
        IsMet = true;
        m_CircleRoot?.Object.ActiveSelf = false;
        RemoveSign();
    }

    /// <summary>Steps out from behind the robot, to the side on which she is already.</summary>
    public void StepIntoView()
    {
        var side = (m_Map.MainCamera.Transform.Right with { Y = 0 }).Unit();
        var beside = Vector3.Dot(Transform.Position - m_Map.PlayerManager.PlayerPos, side);
        var way = side * ((beside < 0 ? -BesideRobot : BesideRobot) - beside);
        var gone = 0f;
        Tween.Value(
            0,
            1,
            StepTime,
            share =>
            {
                // The world's origin may move meanwhile.
                Transform.Position += way * (share - gone);
                gone = share;
            },
            this
        );
    }

    protected override void OnDestroyed() => RemoveSign();

    void RemoveSign()
    {
        if (m_Map?.PoiManager.Balloons is { IsDestroyed: false } balloons)
            balloons.Destroy(this);
    }

    public void Load(int pellomaId, MapManager map)
    {
        PellomaId = pellomaId;
        m_Map = map;
        if (CharacterData.Load().Get(pellomaId) is not { } chara)
            return;
        ModelCombine
            .Build(chara.ModelName.Split(':'), Transform, isCreateDefaultAccessory: true, isCreateShadow: false)
            .ObserveSuccess(built => Begin(built.Common.Model, pellomaId));
        ResourceManager.I.Load<SceneObject>(MapResourcePelloma.ObjectCirclePath).ObserveSuccess(AddRing);
    }

    void Begin(SceneObject model, int pellomaId)
    {
        model.Transform.LocalScale = new Vector3(Scale);
        ResourceManager
            .I.Load<AnimatorController>($"Profile/Animator/{pellomaId}/Profile")
            .ObserveSuccess(controller =>
            {
                if (model.Exists())
                    model.GetInChildren<Animator>(true)!.Controller = controller;
            });
    }

    void AddRing(SceneObject template)
    {
        if (IsDestroyed)
            return;
        var ring = template.Copy(Object);
        ring.Transform.LocalPosition = new Vector3(0, RingHeight, 0);
        ring.Transform.LocalAngles = new Vector3(90, 0, 0);
        if (ring.GetInChildren<SpriteRenderer>(true) is { } sprite)
            sprite.Color = s_PellomaRingColor;
        m_CircleRoot = ring.Transform;
        ring.ActiveSelf = !IsMet;
    }

    /// <summary>She looks towards the robot, wherever it comes from.</summary>
    protected override void OnFrame()
    {
        if (m_Map?.PlayerManager is { IsCreated: true } robot)
        {
            var way = robot.PlayerPos - Transform.Position;
            Transform.Angles = new Vector3(0, Rotations.Yaw(way), 0);
        }
        m_CircleRoot?.LocalAngles += new Vector3(0, 0, RingDegreesASecond * Clock.Delta);
    }
}
