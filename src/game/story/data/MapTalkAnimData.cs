/// <summary>Which clips a talker's controller gets for each motion that a script uses.</summary>
public class MapTalkAnimData : DataAsset
{
    [Serializable]
    public class ClipInfo
    {
        /// <summary>The motion that this one replaces.</summary>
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
