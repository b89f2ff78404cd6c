namespace Brevant.Live;

/// <summary>`StaticSerializer` for lives that were recorded with the older classes, those of the namespaces that end in `Old`. The ids are the same, some keys aren't. `src/generators` has the list of these classes.</summary>
public static partial class OldStaticSerializer;
