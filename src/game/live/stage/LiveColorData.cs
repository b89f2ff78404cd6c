/// The colours of a live's stage.
public class LiveColorData : DataAsset
{
    public const string AssetBundlePathFormat = "Live/Stage/ColorData/{0:D6}";

    public StageObject[] Objects = [];
    public PsylliumColorData[] Psylliums = [];
    public BeamLightColorData[] BeamLights = [];

    /// Materials of the stage name their colour by its number, from 1.
    [Serializable]
    public class StageObject
    {
        public Color[] Colors = [];
    }

    /// Colours of a light stick.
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

    /// Ids count from 1; none for any other.
    public PsylliumColorData? FindPsylliumColorData(int colorId) => Psylliums.ElementAtOrDefault(colorId - 1);

    public BeamLightColorData? FindBeamLightColorData(int colorId) => BeamLights.ElementAtOrDefault(colorId - 1);
}
