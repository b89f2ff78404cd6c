namespace Brevant;

/// <summary>Names the room that an object belongs to.</summary>
public class SyncRoomId : Component
{
    public string value = "";
    public bool isGo;
}
