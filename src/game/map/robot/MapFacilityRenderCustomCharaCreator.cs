using Brevant;
using Brevant.Net;
using Quorix.FutureEx;

/// Shows the player's robot with another part on, in a picture of its own: in shops before he buys, and with the rewards of quests.
public class MapFacilityRenderCustomCharaCreator : Component
{
    const string AssetPath = "Prefabs/RobotRenderCamera";
    const int Size = 440;

    /// The robot turns a little to both sides: degrees, and seconds for both.
    const float Swing = 25,
        SwingSeconds = 7;

    /// From where a part is seen best: round the robot in degrees, what lies in the middle, and metres from there.
    record PosInfo(float Angle, float Height, float Distance);

    static readonly PosInfo s_Whole = new(0, 0.55f, 3);

    static readonly Dictionary<EquipmentType, PosInfo> m_PosInfos = new()
    {
        [EquipmentType.Leg] = new(20, 0.5f, 2.9f),
        [EquipmentType.Accessory] = new(15, 0.9f, 2.2f),
        [EquipmentType.Eye] = new(5, 0.88f, 1.7f),
        [EquipmentType.Mouth] = new(5, 0.8f, 1.7f),
        [EquipmentType.Backpack] = new(150, 0.65f, 2.6f),
    };

    Camera m_Camera;
    Transform m_Pivot;
    Transform m_Root;

    [NonSerialized]
    RenderTexture m_Image;
    RoboController? m_RoboController;

    /// The one that is shown, and the one that is worn in its place otherwise.
    Equipment? m_PrevEquipment;
    RoboBuildParam m_Own;
    float m_Time;

    /// In this picture, which shows nothing until the robot stands there. Destroy the object when the picture goes.
    public static MapFacilityRenderCustomCharaCreator Create(Picture picture)
    {
        var made = BuiltIn.Load<MapFacilityRenderCustomCharaCreator>(AssetPath)!.Copy();
        made.m_Own = UserManager.I.GetUserRoboParam();
        made.m_Image = made.m_Camera.Target = RenderTexture.Borrow(Size, Size, depth: true);
        picture.Texture = made.m_Image;
        return made;
    }

    public void CreateRenderChara(Equipment part)
    {
        var view = m_PosInfos.GetValueOrDefault(part.EquipmentType, s_Whole);
        m_Pivot.LocalPosition = new Vector3(0, view.Height, 0);
        m_Pivot.LocalAngles = new Vector3(6, 180 + view.Angle, 0);
        m_Camera.Transform.LocalPosition = new Vector3(0, 0, -view.Distance);
        m_Time = 0;
        var before = m_PrevEquipment;
        m_PrevEquipment = part;
        if (m_RoboController != null)
        {
            if (before!.EquipmentType != part.EquipmentType)
                Change(before.EquipmentType, m_Own.ModelOf(before.EquipmentType));
            Change(part.EquipmentType, part.ModelId);
        }
        else if (before == null)
            RoboBuilder
                .Create(m_Own, m_Root, false)
                .ObserveSuccess(robot =>
                {
                    m_RoboController = robot;
                    robot.Object.SetLayer((int)Layer.TransparentFX, true);
                    Change(m_PrevEquipment.EquipmentType, m_PrevEquipment.ModelId);
                });
    }

    void Change(EquipmentType type, int modelId)
    {
        if (type == EquipmentType.Pattern)
            m_RoboController!.ChangePattern(modelId);
        else
            m_RoboController!.ChangeParts(type, modelId, false, true, default);
    }

    protected override void OnFrame()
    {
        m_Time += Clock.Delta;
        m_Root.LocalAngles = new Vector3(0, Swing * MathF.Sin(m_Time / SwingSeconds * MathF.Tau), 0);
    }

    protected override void OnDestroyed()
    {
        m_Camera.Target = null;
        m_Image.Release();
    }
}
