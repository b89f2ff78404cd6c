using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// The board of a station: where trains go, and for how many coins.
public class UIMapStation : AppStackableUI<UIMapStation.Param>
{
    public const string AssetPath = "UI/UIMapStation";

    public enum Event
    {
        Decide = 0,
        Back = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Transportation Departure;
        public Transportation[] Destinations = [];
    }

    /// The trip that the player has chosen.
    public record Result(Transportation FromStation, Transportation ToStation);

    Text m_DepartureText;
    Text m_CoinText;
    SceneObject m_Rows;
    UIMapStationRow m_Row;
    UIMapStationMap m_Map;

    [NonSerialized]
    Param m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param = param!;
        m_DepartureText.Value = m_Param.Departure.Name;
        var coins = UserManager.I.GetItemAmount(CommonItem.COIN_ITEM_ID);
        m_CoinText.Value = coins.ToString("N0");
        m_Map.Setup(m_Param.Departure, m_Param.Destinations, station => station.Fare <= coins);
        foreach (var destination in m_Param.Destinations)
        {
            m_Row.Copy(m_Rows).Setup(destination, destination.Fare <= coins, Decide);
            yield return null;
        }
    }

    void Decide(Transportation to) => m_Param.Dispatcher.Dispatch(Event.Decide, new Result(m_Param.Departure, to));

    public void OnClickBack() => m_Param.Dispatcher.Dispatch(Event.Back);

    public override void OnEscape(Action? onComplete)
    {
        OnClickBack();
        onComplete?.Invoke();
    }
}
