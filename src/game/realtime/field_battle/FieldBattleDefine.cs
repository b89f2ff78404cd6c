/*
 * Builds the battle's resource paths and object names from one service name, and searches object
 * trees by name. Loaders of equipment and shadows join `EXT_RESOURCE_ROOT` with the result of
 * `ObjectName`, which pads the number to eight digits: 3 becomes `FieldBattle_Object_00000003`.
 * `FindTransform` then finds joints and groups inside what was loaded.
 */
namespace Brevant.Live.Service;

/// <summary>Asset paths of the snowball fight.</summary>
public static class FieldBattleDefine
{
    public const string SERVICE_NAME = "FieldBattle",
        INT_RESOURCE_ROOT = "Live/" + SERVICE_NAME + "/",
        EXT_RESOURCE_ROOT = "Live/Track/Objects/",
        PATH_GAME_MANAGER = INT_RESOURCE_ROOT + SERVICE_NAME + "GameManager",
        PATH_REALTIME_CAMERA_MANAGER = INT_RESOURCE_ROOT + SERVICE_NAME + "RealtimeCameraManager",
        PATH_PLAYER_CAMERA = INT_RESOURCE_ROOT + SERVICE_NAME + "PlayerCamera",
        PATH_PLAYER_CONTROLLER = INT_RESOURCE_ROOT + SERVICE_NAME + "PlayerController",
        PATH_GALLERY_CAMERA = INT_RESOURCE_ROOT + SERVICE_NAME + "GalleryCamera",
        PATH_OBJECT_LOOKAT_CAMERA = INT_RESOURCE_ROOT + SERVICE_NAME + "ObjectLookAtCamera",
        PATH_ELEMENT_MARKER = INT_RESOURCE_ROOT + SERVICE_NAME + "ElementMarker",
        PATH_STRTINGROOM_MONITOR = INT_RESOURCE_ROOT + SERVICE_NAME + "StartingRoomMonitor",
        FILE_HEAD_CHARACTER = SERVICE_NAME + "_Character_",
        FILE_HEAD_EQUIPMENT = SERVICE_NAME + "_Equipment_",
        FILE_HEAD_OBJECT = SERVICE_NAME + "_Object_";

    /// <summary>The name of the object with this number.</summary>
    public static string ObjectName(int id, string end = "") => $"{FILE_HEAD_OBJECT}{id:D8}{end}";
}

public static class FieldBattleUtil
{
    /// <summary>Finds a descendant by name. Direct children come first.</summary>
    public static Transform? FindTransform(Transform below, string name)
    {
        // This loop ends before the search goes deeper, so a direct child wins over a deeper match
        // in an earlier sibling. The starting object's own name isn't compared.
        foreach (var child in below.Object.Children)
            if (child.Name == name)
                return child.Transform;
        // A child's whole subtree is searched before its next sibling's.
        foreach (var child in below.Object.Children)
            if (FindTransform(child.Transform, name) is { } found)
                return found;
        return null;
    }
}
