namespace Brevant.Sequence;

/// The cut-scenes of the opening, so that they can be loaded before they are due.
public class SequencePreloadList : DataAsset
{
    const string Path = "Data/SequencePreloadList";

    public string BefereShootingSceneName = "",
        AfterShootingSceneName = "";

    public static SequencePreloadList Load() => BuiltIn.Load<SequencePreloadList>(Path)!;
}
