/// <summary>A zone inside a facility that tells when the robot enters and leaves it.</summary>
public class MapFacilityEvent : Component
{
    /// <summary>`size` and `center` are in the object's local coordinates.</summary>
    public static MapFacilityEvent Attach(
        SceneObject place,
        Vector3 size,
        Vector3 center,
        Action onEnter,
        Action onExit
    )
    {
        var zone = place.Add<BoxCollider>();
        zone.Size = size;
        zone.Center = center;
        zone.IsTrigger = true;
        ColliderEventReceiver.Attach(place, other => Tell(other, onEnter), onExit: other => Tell(other, onExit));
        return place.Add<MapFacilityEvent>();
    }

    static void Tell(Collider other, Action action)
    {
        if (other.Object.Name == "EventCollider")
            action();
    }
}
