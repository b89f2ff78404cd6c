namespace Quorix.Pelloma.LipSync;

/// <summary>The mouth shapes that the voice analysis distinguishes.</summary>
public enum Viseme
{
    sil = 0,
    PP = 1,
    FF = 2,
    TH = 3,
    DD = 4,
    kk = 5,
    CH = 6,
    SS = 7,
    nn = 8,
    RR = 9,
    aa = 10,
    E = 11,
    ih = 12,
    oh = 13,
    ou = 14,
}

/// <summary>Calculates mouth shapes from the recognised vowels. The strongest vowel opens the mouth gradually, along its own curve.</summary>
public sealed class LipSyncCalculator(LipSyncCalculator.Settings settings)
{
    Viseme previousViseme;
    float transitionTimer;

    [Serializable]
    public class Settings
    {
        /// <summary>One for each vowel, as the ratios are.</summary>
        public Curve[] transitionCurves = [];
        public float curveAmplifier = 100;

        /// <summary>Vowels with a weight below this, in percent, are ignored.</summary>
        public float weightThreashold = 2;
        public float[] visemeToBlendShapeRatio = [1, 1, 1, 1, 1];
    }

    /// <summary>A value of -1 means that the mouth has no shape.</summary>
    public void CalcLipSync(ReadOnlySpan<float> visemes, float deltaTime, out LIPSYNC_VOWEL vowel, out float value)
    {
        vowel = LIPSYNC_VOWEL.Aa;
        value = -1;
        var strongest = (int)Viseme.aa;
        for (var i = strongest; i < visemes.Length; i++)
            if (visemes[i] > visemes[strongest])
                strongest = i;
        if (visemes[strongest] <= 0 || visemes[strongest] * 100 < settings.weightThreashold)
            return;
        transitionTimer = previousViseme == (Viseme)strongest ? transitionTimer + deltaTime : 0;
        previousViseme = (Viseme)strongest;
        vowel = (LIPSYNC_VOWEL)(strongest - (int)Viseme.aa);
        value =
            settings.transitionCurves[(int)vowel].At(transitionTimer)
            * settings.curveAmplifier
            * settings.visemeToBlendShapeRatio[(int)vowel];
    }
}

public class LipSyncSettingParam : DataAsset
{
    public LipSyncCalculator.Settings Setting = new();
}
