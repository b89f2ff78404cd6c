/// The colours of a live's stage.
public class LiveColorData : DataAsset
{
    public StageObject[] Objects = [];

    /// Materials of the stage name their colour by its number, from 1.
    [Serializable]
    public class StageObject
    {
        public Color[] Colors = [];
    }
}
