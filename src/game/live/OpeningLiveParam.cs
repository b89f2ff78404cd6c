using Brevant.Net;

namespace Brevant;

/// <summary>A new user's first lives: channels of one show, of which he sees one at a time.</summary>
public class OpeningLiveParam
{
    public required OpLiveSet[] OpLiveSetList;

    /// <summary>Milliseconds of the show.</summary>
    public long ElapsedTick;

    /// <summary>How late the changes came, in milliseconds: the end comes later by as much.</summary>
    public long DelayTick;

    /// <summary>What covers the change to the present channel.</summary>
    public string TransitionPath = "";

    /// <summary>The latest channel that was opened.</summary>
    public int LastIndex;

    /// <summary>The taps that the player has seen. They stay when the channel changes.</summary>
    public int TapCount;
    int m_Index;

    public class OpLiveSet
    {
        public required LiveDataSet LiveDataSet;
        public long StartTick;
        public int PellomaId;
        public int[] PellomaIds = [];
    }

    public int Index => m_Index;
    public bool isReachLast => LastIndex == OpLiveSetList.Length - 1;

    public OpLiveSet GetCurrent() => OpLiveSetList[m_Index];

    /// <summary>False when there is no such channel.</summary>
    public bool SetIndex(int index)
    {
        if (index < 0 || index >= OpLiveSetList.Length)
            return false;
        m_Index = index;
        return true;
    }

    /// <summary>Goes on in the list; after the last live comes the first.</summary>
    public void AddIndex(int index) => m_Index = (m_Index + index + OpLiveSetList.Length) % OpLiveSetList.Length;
}
