namespace Brevant;

// Attributes that describe a component's fields in an editor. The game doesn't read them.

/// <summary>A heading over this field and those that follow.</summary>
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

/// <summary>One of the layers.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class LayerSelectorAttribute : Attribute;

/// <summary>Several values at once.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class EnumFlagsAttribute : Attribute;

/// <summary>Marks what an editor shows and doesn't change.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ReadOnlyAttribute : Attribute;
