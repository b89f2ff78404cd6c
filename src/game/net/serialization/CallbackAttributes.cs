namespace Tidewell.Serialization.MessagePack;

// For methods without parameters of a record.

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnSerializingAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnSerializedAttribute : Attribute;

/// Before the fields are read into the new record.
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnDeserializingAttribute : Attribute;

[AttributeUsage(AttributeTargets.Method)]
public sealed class OnDeserializedAttribute : Attribute;
