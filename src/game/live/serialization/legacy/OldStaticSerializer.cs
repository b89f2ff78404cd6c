namespace Brevant.Live;

/// `StaticSerializer` for lives that were recorded with the older classes, those of the namespaces that end in `Old`. The ids are the same, many keys aren't.
public static partial class OldStaticSerializer;
