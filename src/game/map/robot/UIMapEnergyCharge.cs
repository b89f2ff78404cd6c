using Quorix.SimpleEvent;

public class UIMapEnergyChargeParam
{
    public IDispatcher Dispatcher;

    /// Ends the rest for gold.
    public Action OnCharge;

    /// Its buttons have come.
    public Action OnPopUI;
    public int RequireGem,
        HavingGem;
    public bool IsTutorial,
        NotHasRecoverItem;
}

/// Over the tent: how long the rest lasts, and how to end it.
public class UIMapEnergyCharge : Component
{
    public enum Event
    {
        EndAnim = 0,
    }

    public const string AssetPath = "UI/UIMapEnergyCharge";

    public static UIMapEnergyCharge? Create(UIMapEnergyChargeParam param, IMapUICreator creator) => null;

    public void UpdateRemainTimeText(string time, string gold, float rate) { }
}
