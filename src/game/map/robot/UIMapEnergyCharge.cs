public class UIMapEnergyCharge
{
    public enum Event
    {
        EndAnim = 0,
    }
}
