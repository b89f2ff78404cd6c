namespace Brevant;

/// <summary>The models of the landmarks, by the numbers that the server sends.</summary>
public class MapCommonObjectData : DataAsset
{
    public Data[] m_Data = [];

    [Serializable]
    public class Data
    {
        public int Id;
        public string Path = "";
    }
}
