namespace Brevant;

/// The models of the landmarks, by the numbers that the server sends.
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
