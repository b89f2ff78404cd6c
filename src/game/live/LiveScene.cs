namespace Brevant.Live;

/// A show.
public class LiveScene : SceneWithSign<object>
{
    protected override string SignText => "ライブ";
    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Live];
}
