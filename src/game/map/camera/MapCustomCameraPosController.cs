using Brevant;
using Brevant.Net;

/// <summary>The camera's pose to look at one part of the robot. The part appears above the middle of the picture, since the garage's list covers the lower half.</summary>
public static class MapCustomCameraPosController
{
    public enum FocusType
    {
        Head = 0,
        Eye = 1,
        Mouth = 2,
        Back = 3,
        Leg = 4,
        ColorDefault = 5,
        ColorSharp = 6,
    }

    public class CustomFocusParam
    {
        public RoboBuilder.PartsInfo[] PartsInfos = [];
        public Transform Chara;
        public FocusType FocusType;
        public int PartsType;
    }

    /// <summary>Height of the legs' middle above the ground.</summary>
    const float LegHeight = 1.1f;

    /// <summary>Offsets of the camera and of the point that it looks at, along the robot's right, up and forward axes. Heights count from the part.</summary>
    static readonly (EquipmentType Part, Vector3 Camera, Vector3 Look)[] Offsets =
    [
        (EquipmentType.Accessory, new(-3.5f, 0.9f, 4.8f), new(-0.1f, -0.5f, 0.3f)),
        (EquipmentType.Eye, new(-2, 0.5f, 3), new(-0.4f, -0.46f, 0.7f)),
        (EquipmentType.Mouth, new(-2, 0.85f, 3), new(-0.35f, -0.36f, 0.7f)),
        (EquipmentType.Backpack, new(-1.2f, 0.84f, -4), new(0.44f, -0.78f, 0)),
        (EquipmentType.Leg, new(-4.3f, 0.6f, 3.57f), new(0, -1.9f, 0)),
        (EquipmentType.Body, new(-4.9f, 1.6f, 4.9f), new(0, -0.2f, 0)),
        (EquipmentType.Backpack, new(-1.2f, 0, -4), new(0.65f, -0.5f, 0)),
    ];

    /// <summary>Returns null for a part without a view of its own.</summary>
    public static FocusType? GetFocusType(EquipmentType type) =>
        type switch
        {
            EquipmentType.Leg => FocusType.Leg,
            EquipmentType.Accessory => FocusType.Head,
            EquipmentType.Eye => FocusType.Eye,
            EquipmentType.Mouth => FocusType.Mouth,
            EquipmentType.Backpack => FocusType.Back,
            EquipmentType.Pattern => FocusType.ColorDefault,
            _ => null,
        };

    public static FocusType GetFocusTypeByColorEntry(int entry) =>
        entry == UIMapCustomListPattern.SHARP_COLOR_NUM ? FocusType.ColorSharp : FocusType.ColorDefault;

    public static void GetCameraInfo(CustomFocusParam param, out Vector3 position, out Vector3 lookPosition)
    {
        var (part, camera, look) = Offsets[(int)param.FocusType];
        var robot = param.Chara;
        var height =
            part == EquipmentType.Leg
                ? robot.Position.Y + LegHeight
                : RoboBuilder.GetPartsInfo(param.PartsInfos, part).Locator.Position.Y;
        var middle = robot.Position with { Y = height };
        position = middle + Along(robot, camera);
        lookPosition = middle + Along(robot, look);
    }

    static Vector3 Along(Transform robot, Vector3 offset) =>
        robot.Right * offset.X + robot.Up * offset.Y + robot.Forward * offset.Z;
}
