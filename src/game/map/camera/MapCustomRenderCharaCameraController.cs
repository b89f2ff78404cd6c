using Brevant;
using Brevant.Net;
using Quorix.FutureEx;

/// <summary>Draws the player's robot alone, such as with another part on, as a preview before the part is bought or put on.</summary>
public class MapCustomRenderCharaCameraController : Component
{
    /// <summary>The preview robot stands this far below the ground, where no other camera looks.</summary>
    const float Depth = -400;

    /// <summary>Scale of the robot's model on the map.</summary>
    const float RobotScale = 2.2f;
    const int PictureSize = 512;
    const float LegLift = 0.7f;
    static readonly NameId TextureColorId = "_TextureColor";

    /// <summary>Where the camera stands for each part, along the robot's right, up and forward axes from that part.</summary>
    static readonly Dictionary<EquipmentType, Vector3> s_CameraPlaces = new()
    {
        [EquipmentType.Accessory] = new(-2, 0.3f, 5),
        [EquipmentType.Eye] = new(-1.4f, 0.2f, 4.2f),
        [EquipmentType.Mouth] = new(-1.6f, 0.3f, 4.2f),
        [EquipmentType.Backpack] = new(-1.8f, 0.6f, -5.4f),
        [EquipmentType.Leg] = new(-1.8f, 0.6f, 5.4f),
        [EquipmentType.Pattern] = new(-1.3f, 1.1f, 4.9f),
    };

    Camera m_CustomRenderCharaCamera;

    [NonSerialized]
    protected RenderTexture? m_CharaImage;

    [NonSerialized]
    protected SceneObject? m_Chara;

    /// <summary>Shows the robot with this part on, and replaces the last preview. Of a secret part only the shape can be seen.</summary>
    public void ShowCharaImage(Equipment part, bool isSecret = false) =>
        Show(
            Wearing(part),
            robot =>
            {
                if (part.EquipmentType == EquipmentType.Leg)
                    robot.ChangePartsColor(
                        new(RoboBuilder.LEG_COLOR_NO + 1, ColorOf(part, robot.CustomLeg!), isSecret)
                    );
                var parts = robot.PartsInfos;
                if (isSecret)
                    SetGray(robot, part.EquipmentType);
                RoboBuilder.StandIdly(parts[0], RoboBuilder.GetPartsInfo(parts, EquipmentType.Leg), m_Chara!.Transform);
                // a pattern covers the whole robot, whose middle is about at the mouth's height
                var seen = part.EquipmentType == EquipmentType.Pattern ? EquipmentType.Mouth : part.EquipmentType;
                var height = HeightOf(parts, seen);
                // the picture of legs includes the body above them
                if (part.EquipmentType == EquipmentType.Leg)
                    height += LegLift;
                return (
                    height,
                    s_CameraPlaces.GetValueOrDefault(part.EquipmentType, s_CameraPlaces[EquipmentType.Pattern])
                );
            },
            isSecret
        );

    /// <summary>A pattern covers all but those legs that have a colour of their own.</summary>
    static void SetGray(RoboController robot, EquipmentType part)
    {
        var isLegCovered = robot.CustomLeg is { SetColorIds: not "", ColorTableIdxs: not "" };
        foreach (var (place, info) in robot.PartsInfos.Index())
        {
            var type = (EquipmentType)(place + 1);
            var isCovered = type != EquipmentType.Leg || isLegCovered;
            if (part == EquipmentType.Pattern ? isCovered : type == part)
                foreach (var renderer in info.Renderers ?? [])
                    renderer.OwnMaterial.Values.Set(TextureColorId, CustomColorData.Gray);
        }
    }

    /// <summary>How high this part sits on the preview's robot.</summary>
    protected static float HeightOf(RoboBuilder.PartsInfo[] parts, EquipmentType part) =>
        (RoboBuilder.GetPartsInfo(parts, part).Locator ?? parts[0].Locator).Position.Y - Depth;

    /// <summary>`pose` says how high the middle of the picture is, and where the camera stands from there.</summary>
    protected void Show(
        RoboBuildParam robot,
        Func<RoboController, (float Height, Vector3 Camera)> pose,
        bool isSecret = false
    )
    {
        m_Chara?.Destroy();
        m_Chara = new SceneObject("RenderCharaRoot");
        var root = m_Chara.Transform;
        root.Position = new Vector3(0, Depth, 0);
        root.LocalScale = new Vector3(RobotScale);
        if (Drawing.Sun is { } sun)
            root.Angles = new Vector3(0, sun.Transform.Angles.Y + 180, 0);
        m_CharaImage ??= new RenderTexture(PictureSize, PictureSize);
        RoboBuilder
            .Create(robot, root, isSecret)
            .ObserveSuccess(built =>
            {
                if (this.Exists() && root.Exists() && root.Object == m_Chara)
                    Draw(root, pose(built));
            });
    }

    void Draw(Transform robot, (float Height, Vector3 Camera) place)
    {
        m_Chara!.SetLayer((int)Layer.Player, true);
        var camera = m_CustomRenderCharaCamera.Copy(m_Chara);
        camera.Target = m_CharaImage;
        // Daylight shows the true colours.
        camera.Daytime = Daytime.Day;
        var middle = robot.Position + robot.Up * place.Height;
        camera.Transform.Position =
            middle + robot.Right * place.Camera.X + robot.Up * place.Camera.Y + robot.Forward * place.Camera.Z;
        camera.Transform.LookAt(middle);
        var picture = Object.Get<Picture>()!;
        picture.Texture = m_CharaImage;
        picture.Enabled = true;
    }

    /// <summary>Legs come in their own colour, unless the player has painted them.</summary>
    static ColorType ColorOf(Equipment part, RoboCustomLeg leg) =>
        UserManager.I.GetUserEquipmentSet(part.EquipmentType, part.EquipmentId) is { Color: > 0 } own
            ? (ColorType)own.Color
            : leg.ColorType;

    static RoboBuildParam Wearing(Equipment part)
    {
        var robot = UserManager.I.GetUserRoboParam();
        switch (part.EquipmentType)
        {
            case EquipmentType.Leg:
                robot.LowerModelId = part.ModelId;
                break;
            case EquipmentType.Accessory:
                robot.HeadModelId = part.ModelId;
                break;
            case EquipmentType.Eye:
                robot.EyeModelId = part.ModelId;
                break;
            case EquipmentType.Mouth:
                robot.MouthModelId = part.ModelId;
                break;
            case EquipmentType.Backpack:
                robot.BackpackModelId = part.ModelId;
                break;
            case EquipmentType.Pattern:
                robot.PatternId = part.ModelId;
                robot.ColorTypes = null;
                break;
        }
        return robot;
    }

    protected override void OnDestroyed()
    {
        m_Chara?.Destroy();
        m_CharaImage?.Free();
    }
}
