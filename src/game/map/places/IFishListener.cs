public interface IFishListener
{
    MapFishManager? FishManager { get; }
}
