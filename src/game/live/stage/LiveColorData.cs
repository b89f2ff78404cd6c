/// <summary>The colours of a live's stage.</summary>
public class LiveColorData : DataAsset
{
    public const string AssetBundlePathFormat = "Live/Stage/ColorData/{0:D6}";

    public StageObject[] Objects = [];
    public PsylliumColorData[] Psylliums = [];
    public BeamLightColorData[] BeamLights = [];

    /// <summary>Materials of the stage name their colour by its number, from 1.</summary>
    [Serializable]
    public class StageObject
    {
        public Color[] Colors = [];
    }

    /// <summary>Colours of a light stick.</summary>
    [Serializable]
    public class PsylliumColorData
    {
        public Color PenColor = Color.White,
            GlowColor = Color.White;
    }

    [Serializable]
    public class BeamLightColorData
    {
        public Color Color = Color.White,
            AddColor = Color.White;
    }

    /// <summary>Ids count from 1; none for any other.</summary>
    public PsylliumColorData? FindPsylliumColorData(int colorId) => Psylliums.ElementAtOrDefault(colorId - 1);

    public BeamLightColorData? FindBeamLightColorData(int colorId) => BeamLights.ElementAtOrDefault(colorId - 1);
}
