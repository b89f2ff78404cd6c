namespace Brevant;

/// Names the room that an object belongs to.
public class SyncRoomId : Component
{
    public string value = "";
    public bool isGo;
}
