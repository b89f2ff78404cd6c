namespace Brevant;

// Attributes that describe a component's fields in an editor. The game doesn't read them.

/// A heading over this field and those that follow.
[AttributeUsage(AttributeTargets.Field)]
public class HeaderGroupAttribute(string value) : Attribute
{
    public string Value => value;
}

[AttributeUsage(AttributeTargets.Field)]
public class LabelAttribute(string value) : Attribute
{
    public string Value => value;
}

[AttributeUsage(AttributeTargets.Field)]
public class LabelRangeAttribute(string label, float min, float max) : Attribute
{
    public string Label => label;
    public float Min => min;
    public float Max => max;
}

/// One of the layers.
[AttributeUsage(AttributeTargets.Field)]
public class LayerSelectorAttribute : Attribute;

/// Several values at once.
[AttributeUsage(AttributeTargets.Field)]
public class EnumFlagsAttribute : Attribute;

/// Marks what an editor shows and doesn't change.
[AttributeUsage(AttributeTargets.Field)]
public class ReadOnlyAttribute : Attribute;
