using Brevant.Net;

namespace Brevant;

/// A new user's first lives: channels of one show, of which he sees one at a time.
public class OpeningLiveParam
{
    public required OpLiveSet[] OpLiveSetList;

    /// Milliseconds of the show.
    public long ElapsedTick;

    /// How late the changes came, in milliseconds: the end comes later by as much.
    public long DelayTick;

    /// What covers the change to the present channel.
    public string TransitionPath = "";

    /// The latest channel that was opened.
    public int LastIndex;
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

    /// False when there is no such channel.
    public bool SetIndex(int index)
    {
        if (index < 0 || index >= OpLiveSetList.Length)
            return false;
        m_Index = index;
        return true;
    }

    /// Goes on in the list; after the last live comes the first.
    public void AddIndex(int index) => m_Index = (m_Index + index + OpLiveSetList.Length) % OpLiveSetList.Length;
}
