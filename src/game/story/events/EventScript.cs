namespace Quorix.VisualScripting;

/// <summary>A story as a list of operations, each done when the one before is.</summary>
public class EventScript : DataAsset
{
    EventScriptOperationBase?[] m_Operations = [];

    public EventScriptOperationBase?[] Operations => m_Operations;

    public static EventScript Create(IEnumerable<EventScriptOperationBase?> operations) =>
        Create<EventScript>(operations);

    public static T Create<T>(IEnumerable<EventScriptOperationBase?> operations)
        where T : EventScript, new() => new() { m_Operations = [.. operations] };
}

public abstract class EventScriptOperationBase : DataAsset;

/// <summary>The place at which an editor's menu offers the operation.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public class EventScriptOperationAttribute(string name) : Attribute
{
    public string Name => name;
}

public interface IHasCaption
{
    string? GetCaption();
}

/// <summary>Holds other operations.</summary>
public interface ISubOperationTraversable
{
    void Traverse(Action<EventScriptOperationBase> callback);
}
