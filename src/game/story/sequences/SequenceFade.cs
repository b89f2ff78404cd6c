namespace Brevant;

/// <summary>Covers the screen where a cut-scene begins and ends.</summary>
public static class SequenceFade
{
    public enum FadeType
    {
        WhiteFade = 0,

        /// <summary>In the colour of the story's own scenes.</summary>
        StoryTransition = 1,
        BlackFade = 2,
    }

    static readonly Color Ink = new(0x28 / 255f, 0x26 / 255f, 0x4A / 255f);

    [Serializable]
    public class FadeParam
    {
        public FadeType FadeType;
        public float FadeOutTime = 0.25f,
            FadeInTime = 0.25f;

        internal Color Color =>
            FadeType switch
            {
                FadeType.WhiteFade => Color.White,
                FadeType.BlackFade => Color.Black,
                _ => Ink,
            };
    }

    /// <summary>The callback comes when all is covered.</summary>
    public static void FadeOut(FadeParam param, Action? onComplete) =>
        Fade.Out(param.FadeOutTime, param.Color, onComplete);

    /// <summary>Shows the screen, however many have covered it: the talk around a cut-scene, and one that couldn't begin.</summary>
    public static void FadeIn(FadeParam param) => Fade.InAll(param.FadeInTime, param.Color);
}
