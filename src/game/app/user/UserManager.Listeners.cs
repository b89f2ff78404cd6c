/*
 * Connects the user's state with whoever displays it. Most Register methods add the listener and
 * at once hand it the present value through InitializeNotify; afterwards the Notify overloads pass
 * on each change. Listeners of the user, the data set and the radio hear every change, while those
 * of items, gifts, ornaments, ornament sets and performers are kept by id and hear only of their
 * own. Notify doesn't store anything, so the caller has to update the state first.
 */
using Brevant.Net;
using Brevant.UI;

namespace Brevant;

public partial class UserManager
{
    readonly Listeners<IUserListener> m_UserListener = new();
    readonly Listeners<IUserDataSetListener> m_UserDataSetListener = new();
    readonly KeyedListeners<IUserItemListener> m_UserItemListenerDict = new();
    /// <summary>
    /// Told of changes to any item, in contrast to the listeners above, which are kept by item id.
    /// </summary>
    readonly Listeners<IUserItemListener> m_UserItemListenerList = new();
    readonly KeyedListeners<IUserGiftListener> m_UserGiftListener = new();
    readonly KeyedListeners<IUserOrnamentListener> m_UserOrnamentListener = new();
    readonly KeyedListeners<IUserOrnamentSetListener> m_UserOrnamentSetListener = new();
    readonly Listeners<IUserRadioListener> m_RadioListener = new();
    readonly KeyedListeners<IUserPellomaStatusListener> m_UserPellomaStatusListener = new();

    public void RegisterUserListener(IUserListener listener)
    {
        // A second registration is ignored altogether, so it doesn't bring another
        // InitializeNotify either.
        if (m_UserListener.Contains(listener))
            return;
        m_UserListener.Add(listener);
        // Before the login this passes null, so listeners have to cope with it.
        listener.InitializeNotify(m_User);
    }

    public void UnRegisterUserListener(IUserListener listener) => m_UserListener.Remove(listener);

    public void RegisterUserDataSetListener(IUserDataSetListener listener)
    {
        if (m_UserDataSetListener.Contains(listener))
            return;
        m_UserDataSetListener.Add(listener);
        listener.InitializeNotify(UserDataSet);
    }

    public void UnRegisterUserDataSetListener(IUserDataSetListener listener) => m_UserDataSetListener.Remove(listener);

    // A listener of one thing that registers twice is notified twice.

    public void RegisterUserItemListener(int itemId, IUserItemListener listener)
    {
        m_UserItemListenerDict.Add(itemId, listener);
        // The value is null when the user doesn't hold the item, which a display can take as 0.
        listener.InitializeNotify(UserItemList.GetUserItem(itemId));
    }

    /// <summary>
    /// Needs the same item id as the registration, because the listener is stored under it.
    /// </summary>
    public void UnRegisterUserItemListener(int itemId, IUserItemListener listener) =>
        m_UserItemListenerDict.Remove(itemId, listener);

    /// <summary>Notifies the listener of changes to any item, but not of what the user holds already.</summary>
    public void RegisterListUserItemListener(IUserItemListener listener)
    {
        if (!m_UserItemListenerList.Contains(listener))
            m_UserItemListenerList.Add(listener);
    }

    public void UnRegisterListUserItemListener(IUserItemListener listener) => m_UserItemListenerList.Remove(listener);

    public void RegisterUserGiftListener(int giftId, IUserGiftListener listener)
    {
        m_UserGiftListener.Add(giftId, listener);
        listener.InitializeNotify(UserGiftList.GetUserGift(giftId));
    }

    /// <summary>
    /// Counterpart of RegisterUserGiftListener, despite its name. The type of the listener selects
    /// this overload, and the id is a gift id.
    /// </summary>
    public void UnRegisterUserItemListener(int giftId, IUserGiftListener listener) =>
        m_UserGiftListener.Remove(giftId, listener);

    public void RegisterUserOrnamentListener(int ornamentId, IUserOrnamentListener listener)
    {
        m_UserOrnamentListener.Add(ornamentId, listener);
        listener.InitializeNotify(UserOrnamentList.GetUserOrnament(ornamentId));
    }

    public void UnRegisterUserOrnamentListener(int ornamentId, IUserOrnamentListener listener) =>
        m_UserOrnamentListener.Remove(ornamentId, listener);

    public void RegisterUserOrnamentSetListener(int ornamentSetId, IUserOrnamentSetListener listener)
    {
        m_UserOrnamentSetListener.Add(ornamentSetId, listener);
        listener.InitializeNotify(UserOrnamentSetList.GetUserOrnamentSet(ornamentSetId));
    }

    public void UnRegisterUserOrnamentSetListener(int ornamentSetId, IUserOrnamentSetListener listener) =>
        m_UserOrnamentSetListener.Remove(ornamentSetId, listener);

    /// <summary>
    /// There is no first value here: the listener hears nothing until the next Notify with radios.
    /// </summary>
    public void RegisterRadioListener(IUserRadioListener listener)
    {
        if (!m_RadioListener.Contains(listener))
            m_RadioListener.Add(listener);
    }

    /// <summary>
    /// Counterpart of RegisterRadioListener; the listener's type tells it apart from the overload
    /// for user listeners.
    /// </summary>
    public void UnRegisterUserListener(IUserRadioListener listener) => m_RadioListener.Remove(listener);

    public void RegisterUserPellomaStatusListener(int pellomaId, IUserPellomaStatusListener listener)
    {
        m_UserPellomaStatusListener.Add(pellomaId, listener);
        // Null before the login, or when the user has no status for this performer yet.
        listener.InitializeNotify(FindPellomaInfo(pellomaId));
    }

    public void UnRegisterUserPellomaStatusListener(int pellomaId, IUserPellomaStatusListener listener) =>
        m_UserPellomaStatusListener.Remove(pellomaId, listener);

    /// <summary>
    /// The value travels through Tell as an argument, so the lambda captures nothing and needs no
    /// closure for each call.
    /// </summary>
    public void Notify(User user) => m_UserListener.Tell(user, (listener, value) => listener.Notify(value));

    /// <summary>Notifies all listeners. Notices and talks are sent once, then dropped.</summary>
    public void Notify(UserDataSet? dataSet)
    {
        if (dataSet is null)
            return;
        // Has to come before the lists are emptied below, or listeners that read them from the
        // stored set would find no notices or talks.
        m_UserDataSetListener.Tell(dataSet, (listener, value) => listener.Notify(value));
        if (UserDataSet is null)
            return;
        // Empties the lists of the stored set, whichever set was passed in. A listener that
        // registers later therefore isn't given old notices by InitializeNotify.
        UserDataSet.InLiveNotificationList = [];
        UserDataSet.InAppNotificationList = [];
        UserDataSet.MapGeneralTalkList = [];
    }

    /// <summary>Notifies the same listeners, and keeps notices and talks.</summary>
    public void NotifyRadio(UserDataSet? dataSet)
    {
        // Radio changes can come between two full notifications; leaving the lists alone keeps
        // notices that are still waiting for Notify.
        if (dataSet is not null)
            m_UserDataSetListener.Tell(dataSet, (listener, value) => listener.Notify(value));
    }

    public void Notify(UserItem? item)
    {
        if (item is not null)
            NotifyItem(item.ItemId, item);
    }

    /// <summary>
    /// Unlike the overload that takes an item, this one also notifies when the item isn't held; the
    /// listeners then get null.
    /// </summary>
    public void Notify(int itemId) => NotifyItem(itemId, UserItemList.GetUserItem(itemId));

    void NotifyItem(int itemId, UserItem? item)
    {
        // Listeners of this id come first, then those of any item. One that is registered in both
        // places is told twice.
        m_UserItemListenerDict.Tell(itemId, item, (listener, value) => listener.Notify(value));
        m_UserItemListenerList.Tell(item, (listener, value) => listener.Notify(value));
    }

    public void Notify(UserGiftItem? gift)
    {
        if (gift is not null)
            m_UserGiftListener.Tell(gift.GiftItemId, gift, (listener, value) => listener.Notify(value));
    }

    public void Notify(UserGiftPiece? piece)
    {
        // Pieces have no listeners of their own. The badge is counted anew over the whole
        // UserPieceList, so the changed piece has to be in that list before this call.
        if (piece is not null)
            UpdateGiftPieceBadge();
    }

    public void Notify(UserOrnamentItem? ornament)
    {
        if (ornament is not null)
            m_UserOrnamentListener.Tell(ornament.OrnamentItemId, ornament, (listener, value) => listener.Notify(value));
    }

    public void Notify(UserOrnamentItemSet? set)
    {
        if (set is not null)
            m_UserOrnamentSetListener.Tell(set.OrnamentItemSetId, set, (listener, value) => listener.Notify(value));
    }

    public void Notify(Radio[] radios) => m_RadioListener.Tell(radios, (listener, value) => listener.Notify(value));

    public void Notify(UserPellomaStatus status, LevelUp? levelUp)
    {
        // A listener gets either Notify or NotifyLevelUp for one change, not both. NotifyLevelUp
        // receives the status as well, so it has to refresh the display too. The tuple carries
        // both values through the single argument of Tell.
        if (levelUp is null)
            m_UserPellomaStatusListener.Tell(status.PellomaId, status, (listener, value) => listener.Notify(value));
        else
            m_UserPellomaStatusListener.Tell(status.PellomaId, (status, levelUp), (listener, value) =>
                listener.NotifyLevelUp(value.status, value.levelUp)
            );
    }

    /// <summary>The widgets of an item count on; what the user holds stays.</summary>
    public void AddDispUserItemAmount(int userItemId, int addAmount) =>
        m_UserItemListenerDict.Tell(userItemId, addAmount, (listener, value) => listener.AddAmount(value));

    /// <summary>With false, the gold counters change without their sound.</summary>
    public void SetEnableGoldSE(bool flag) =>
        m_UserDataSetListener.Tell(flag, (listener, value) => (listener as UIUserGold)?.SetEnablePlaySE(value));
}
