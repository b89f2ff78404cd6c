namespace Brevant.Live;

public class UIVoteSelection
{
    public enum Event
    {
        ChangeSelection = 0,
    }
}
