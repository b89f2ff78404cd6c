using Brevant.Realtime;
using Quorix.Pelloma.Media;

namespace Brevant.Share;

/// <summary>References into a performer's model: her face, her hands, and the points where accessories are attached.</summary>
public class ActorInfomation : Component
{
    static readonly string[] AccessoryNodeNames =
    [
        .. Enum.GetValues<Net.OrnamentPosition>().Select(AvatarOrnament.ConvertPositionName).Distinct(),
    ];

    static readonly string[] Moods = ["Normal", "Smile", "Joy", "Angry", "Sad", "Surprise"];

    public int PellomaId;

    /// <summary>The number of the hair's file.</summary>
    public int HairModelId;
    public SkinnedRenderer? HeadRenderer,
        FaceRenderer,
        BodyRenderer;

    /// <summary>The origin of the performer's gaze.</summary>
    public Transform? EyeController;
    public SceneObject? ClickHandlerTarget;
    public Transform? Head,
        LeftHand,
        RightHand;
    public Collider? LeftGrabCollider,
        RightGrabCollider;
    public BlendshapInfo? NormalBlendShapeInfo,
        SingBlendShapeInfo,
        AGiftBlendShapeInfo;
    public BlinkSetting? BlinkSetting;
    public Transform? WaistBone;

    /// <summary>The scale of the model and of what hangs on it.</summary>
    public float ScaleFactor = 1;

    /// <summary>Carries the hair, so that a hat may shrink it.</summary>
    public Transform? BoneAcc;
    public OrnamentSetting? OrnamentSetting;
    public Transform[] AccessoryNode = [];
    public AvatarOrnament.AccessoryInfo[] DefaultAccessory = [];
    public AccessoryCanceller? AccessoryCanceller;
    public Animator? FacialAnimator { get; set; }

    public enum TransitionMode
    {
        None = 0,
        RandomAnimation = 1,
    }

    /// <summary>Which of the face's blend shapes does what; below 0 there is none for it.</summary>
    [Serializable]
    public class BlendshapInfo
    {
        public TransitionMode Mode;
        public int BlinkId = -1;
        public int LipSync_A = -1,
            LipSync_E = -1,
            LipSync_Ih = -1,
            LipSync_Oh = -1,
            LipSync_O = -1;

        /// <summary>Finds the shapes by the names that all our faces have.</summary>
        public static BlendshapInfo Of(Mesh face) =>
            new()
            {
                BlinkId = face.BlendShape("Blink"),
                LipSync_A = face.BlendShape("LipSync_A"),
                LipSync_E = face.BlendShape("LipSync_E"),
                LipSync_Ih = face.BlendShape("LipSync_Ih"),
                LipSync_Oh = face.BlendShape("LipSync_Oh"),
                LipSync_O = face.BlendShape("LipSync_O"),
            };

        /// <summary>The shapes in the order of the vowels 0 to 4.</summary>
        public int[] ToIndexList() => [LipSync_A, LipSync_E, LipSync_Ih, LipSync_Oh, LipSync_O];
    }

    /// <summary>
    /// A surprised or sad mouth is narrow already: with a vowel on top it would become a slit.
    /// Laughing eyes are shut already: with a blink on top they would sink into the head.
    /// </summary>
    internal static void KeepFaceWhole(SkinnedRenderer face)
    {
        const float beside = 0.25f;
        var mesh = face.Mesh!;
        foreach (var vowel in BlendshapInfo.Of(mesh).ToIndexList())
            face.Yield(vowel, mesh.BlendShape("Surprise"), beside);
        face.Yield(mesh.BlendShape("LipSync_O"), mesh.BlendShape("Sad"), beside);
        face.Yield(mesh.BlendShape("Blink"), mesh.BlendShape("Joy"), 0);
    }

    /// <summary>Blink settings for each state of `Motions/Face`; the joyful one doesn't blink, since its eyes are shut.</summary>
    internal static BlinkSetting BlinkOf(Mesh face) =>
        new()
        {
            Param = new BlinkParam
            {
                CloseIndex = face.BlendShape("Blink"),
                CloseLIndex = face.BlendShape("Blink_L"),
                CloseRIndex = face.BlendShape("Blink_R"),
                TwiceRate = 20,
                CloseCurve = Jump(0, 1),
                OpenCurve = Jump(1, 0),
            },
            AnimParam =
            [
                .. Moods.Select(mood => new BlinkAnimParam
                {
                    AnimName = mood,
                    IsBlink = mood != "Joy",
                    IsCrossFade = true,
                    CloseMax = 100,
                }),
            ],
        };

    /// <summary>Toys have their eyes open or shut: what lies between looks like neither.</summary>
    static Curve Jump(float from, float to) => new(new(0, from), new(0.5f, from), new(0.5f, to), new(1, to));

    protected override void OnCreated()
    {
        if (!GameSync.IsValid)
            return;
        if (Object.Get<Animator>() is not null)
            Object.Add<SyncHumanPoseHandler>();
        foreach (var body in Object.GetAllInChildren<Body>())
            body.Object.Add<SyncRigidbodyHandler>();
        Object.Add<SyncAvatarHandler>();
    }

    /// <summary>Removes what a live moves the model with: realtime games do it themselves.</summary>
    public void RemoveComponent()
    {
        Object.Get<SyncHumanPoseHandler>()?.RemoveSelf();
        foreach (var handler in Object.GetAllInChildren<SyncRigidbodyHandler>(inactiveToo: true))
            handler.RemoveSelf();
        Object.Get<SyncAvatarHandler>()?.RemoveSelf();
        Transform.LocalPosition = default;
    }

    /// <summary>Returns the attachment node of that name.</summary>
    public Transform? GetAccessoryNode(string name) =>
        Array.Find(AccessoryNode, node => node.Exists() && node.Object.Name == name);

    /// <summary>For a skeleton whose file has nothing but joints: they are found by their names.</summary>
    internal void FindJoints()
    {
        var joints = Object.GetAllInChildren<Transform>(inactiveToo: true);
        Head ??= Joint("bone_head");
        LeftHand ??= Joint("bone_hand_l");
        RightHand ??= Joint("bone_hand_r");
        WaistBone ??= Joint("bone_pelvis");
        if (AccessoryNode.Length == 0)
            AccessoryNode = [.. joints.Where(joint => AccessoryNodeNames.Contains(joint.Object.Name))];

        Transform? Joint(string name) => joints.Find(joint => joint.Object.Name == name);
    }
}
