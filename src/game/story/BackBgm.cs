namespace Brevant.EventOperations;

public class BackBgm
{
    public enum Event
    {
        BackBgm = 0,
    }
}
