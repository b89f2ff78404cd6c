/*
 * Shows the news of a sign while the robot waits. OnStart sends two requests: one fetches the news
 * for Open, the other passes on the sign's unique id. Closing the news, or failing to load it,
 * leads through Leave back to the main state. OnFinish then returns the spot to
 * MapInformationSpotManager, which removes the sign.
 */
using Brevant;
using Brevant.Net;
using Quorix;

public class MapStateInformationSpotArrivalParam
{
    public InformationSpot InformationSpot;
}

/// <summary>The state in which the player reads the news of a sign.</summary>
public class MapStateInformationSpotArrival : MapState, IRequireParameter<MapStateInformationSpotArrivalParam>
{
    public enum Event
    {
        Start = 0,

        /// <summary>With the `InformationSpot`.</summary>
        Finish = 1,
    }

    public MapStateInformationSpotArrivalParam Parameter { get; set; }

    protected override void OnStart()
    {
        m_Dispatcher.Dispatch(Event.Start);
        Blur(true);
        // If the news can't be loaded, the robot walks on.
        NetworkManager.I.Request(
            new NewsShowApi { Param = { Id = Parameter.InformationSpot.NewsId } },
            response => Open(response.News),
            Leave
        );
        // Sent without callbacks, so the way out of this state doesn't wait for its result.
        NetworkManager.I.Request(
            new MapShowInformationSpotApi { Param = { UniqueId = Parameter.InformationSpot.UniqueId } }
        );
    }

    void Open(News news) =>
        m_Stacker.Push<UINewsListItemDetail>(
            UINewsListItemDetail.AssetPath,
            new UINewsListItemDetail.Param(new UINewsListItemInfo(news, m_Dispatcher), () => m_Stacker.Pop(Leave))
        );

    void Leave() => Manager.Dispatch(Transition.Main);

    protected override void OnFinish()
    {
        // Goes out after a failed load too, so the sign is removed even if its news was not shown.
        m_Dispatcher.Dispatch(Event.Finish, Parameter.InformationSpot);
        Blur(false);
    }
}
