namespace Brevant;

public class BackBgm
{
    public enum Event
    {
        BackBgm = 0,
    }
}
