namespace Quorix.Sequences;

// What an editor of sequences reads off behaviours and their fields.

/// <summary>The kind of thing that a `Binding` leads to.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class BindingAttribute(Type type) : Attribute
{
    public Type Type => type;
}

/// <summary>The behaviours that may stand below this one, as clips do on a track.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class ChildBehaviourAttribute(Type type) : Attribute
{
    public Type BehaviourType => type;
}

/// <summary>The behaviour below which this one may stand.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class ParentBehaviourAttribute(Type type) : Attribute
{
    public Type BehaviourType => type;
}

/// <summary>How the editor calls it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class NameAttribute(string name) : Attribute
{
    public string Name => name;
}

[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class ConvertAttribute : Attribute;
