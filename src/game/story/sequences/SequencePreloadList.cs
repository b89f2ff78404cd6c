namespace Brevant.Sequence;

/// <summary>The cut-scenes of the opening, so that they can be loaded before they are due.</summary>
public class SequencePreloadList : DataAsset
{
    const string Path = "Data/SequencePreloadList";

    public string BefereShootingSceneName = "",
        AfterShootingSceneName = "";

    public static SequencePreloadList Load() => BuiltIn.Load<SequencePreloadList>(Path)!;
}
