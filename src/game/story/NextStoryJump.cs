namespace Brevant;

public class NextStoryJump
{
    public enum Event
    {
        Jump = 0,
    }
}
