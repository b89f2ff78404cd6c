using System.Numerics;

namespace Engine;

public interface ICollisionEnter
{
    void OnCollisionEnter(Collision collision);
}

public interface ICollisionStay
{
    void OnCollisionStay(Collision collision);
}

public interface ICollisionLeave
{
    void OnCollisionLeave(Collision collision);
}

/// <summary>Valid during the call only.</summary>
public sealed class Collision
{
    readonly List<(Vector3 Point, Vector3 Normal)> contacts = [];

    internal Collision() { }

    public Collider Other { get; private set; } = null!;

    /// <summary>Normals point from the other to the one that is told.</summary>
    public Listing<(Vector3 Point, Vector3 Normal)> Contacts => new(contacts);

    internal void Show(Meeting touch, bool toFirst)
    {
        float side = toFirst ? 1 : -1;
        Other = toFirst ? touch.Second : touch.First;
        contacts.Clear();
        foreach (var (point, normal) in touch.Contacts)
            contacts.Add((point, normal * side));
    }
}

/// <summary>Two bodies that touch, or a body and a collider that stands still, with all their contacts. Directions are those for the first.</summary>
internal sealed class Meeting
{
    public Collider First = null!,
        Second = null!;
    public readonly List<(Vector3 Point, Vector3 Normal)> Contacts = [];
    public int Step;
    public bool IsNew;
}
