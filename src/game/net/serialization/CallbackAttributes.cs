namespace Tidewell.Serialization.MessagePack;

// These mark methods of a record, without parameters, that are called when it is written or read.

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnSerializingAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnSerializedAttribute : Attribute;

/// <summary>The method is called before the fields are read into the new record.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnDeserializingAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnDeserializedAttribute : Attribute;
