namespace Brevant.Share;

/// Where other things stick to a thing.
public class StickableInformation : Component
{
    StickableInfo[] m_information = [];

    public StickableInfo[] Information => m_information;

    [Serializable]
    public class StickableInfo
    {
        public Transform? Transform;
        public float Distance;
    }
}
