namespace Brevant.Share;

/// <summary>The point of an object to which other objects can be attached.</summary>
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
