/// Which clips a talker's controller gets for each motion that a script uses.
public class MapTalkAnimData : DataAsset
{
    [Serializable]
    public class ClipInfo
    {
        /// The motion that this one replaces.
        public string Name = "";
        public string AssetPath = "";
    }

    [Serializable]
    public class StateGroupInfo
    {
        public string Name = "";
        public ClipInfo[] ClipList = [];
    }

    public StateGroupInfo[] StateGroupList = [];
}
