/*
 * Connects widgets to the `UserManager` while they are enabled, and shows the user's name, rank
 * and rank gauge on that basis. The manager calls the explicit listener interfaces, which forward
 * to protected virtual methods that a subclass overrides. A subclass with its own `OnEnabled` or
 * `OnDisabled` must call the base, or it isn't registered or stays registered. If there is no
 * valid manager on enabling, these classes don't try again until the next time they are enabled.
 */
using Brevant.Net;

namespace Brevant.UI;

/// <summary>Follows the user's record while it is switched on.</summary>
public abstract class UIUserBase : Component, IUserListener
{
    protected override void OnEnabled() => Register(this);

    protected override void OnDisabled() => Unregister(this);

    // Others that follow the user can call these too. Nothing happens without a user manager.

    public static void Register(IUserListener listener)
    {
        if (UserManager.IsValid())
            UserManager.I.RegisterUserListener(listener);
    }

    public static void Unregister(IUserListener listener)
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserListener(listener);
    }

    void IUserListener.InitializeNotify(User? user)
    {
        // A missing user stops here and the widget keeps what it showed. The bases for the data
        // set and for items pass null on instead.
        if (user is not null)
            OnInitialize(user);
    }

    void IUserListener.Notify(User user) => OnNotify(user);

    /// <summary>
    /// The first record is treated like a change, so a subclass needs to override only `OnNotify`.
    /// The data set and item bases have no such link: there both methods must be overridden.
    /// </summary>
    protected virtual void OnInitialize(User user) => OnNotify(user);

    protected virtual void OnNotify(User user) { }
}

/// <summary>Follows all of the user's state while it is switched on.</summary>
public abstract class UIUserDataSetBase : Component, IUserDataSetListener
{
    protected override void OnEnabled()
    {
        if (UserManager.IsValid())
            UserManager.I.RegisterUserDataSetListener(this);
    }

    protected override void OnDisabled()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) => OnInitialize(dataSet);

    void IUserDataSetListener.Notify(UserDataSet dataSet) => OnNotify(dataSet);

    protected virtual void OnInitialize(UserDataSet? dataSet) { }

    protected virtual void OnNotify(UserDataSet dataSet) { }
}

/// <summary>Follows how much the user has of one item.</summary>
public abstract class UIUserItemBase : Component, IUserItemListener
{
    /// <summary>
    /// Set it before registering and leave it until after unregistering, since both calls pass it
    /// to the manager. A change in between would unregister another item than the one registered.
    /// </summary>
    protected int m_UserItemId;

    /// <summary>True when the widget's owner registers it.</summary>
    protected bool m_IsSelfRegister;

    protected override void OnEnabled()
    {
        // With the flag set, the owner must call both `RegisterListener` and `UnRegisterListener`,
        // for disabling won't undo the registration. The flag has to stay the same while the
        // widget is enabled.
        if (!m_IsSelfRegister)
            RegisterListener();
    }

    protected override void OnDisabled()
    {
        if (!m_IsSelfRegister)
            UnRegisterListener();
    }

    public void RegisterListener()
    {
        if (UserManager.IsValid())
            UserManager.I.RegisterUserItemListener(m_UserItemId, this);
    }

    public void UnRegisterListener()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserItemListener(m_UserItemId, this);
    }

    void IUserItemListener.InitializeNotify(UserItem? item) => OnInitialize(item);

    void IUserItemListener.Notify(UserItem? item) => OnNotify(item);

    void IUserItemListener.AddAmount(int amount) => OnAddAmount(amount);

    protected virtual void OnInitialize(UserItem? item) { }

    protected virtual void OnNotify(UserItem? item) { }

    protected virtual void OnAddAmount(int amount) { }
}

public class UIUserName : UIUserBase
{
    protected override void OnNotify(User user) => Apply(user.Name);

    public void Apply(string name)
    {
        // Without a `Text` on the object the name is dropped silently.
        if (Object.TryGet<Text>(out var text))
            text.Value = name;
    }
}

/// <summary>Shows the user's rank with at least two digits.</summary>
public class UIUserRank : UIUserBase
{
    Text m_RankText;

    protected override void OnNotify(User user) => ApplyRank(user.RankGauge.Level);

    /// <summary>
    /// It only pads: 7 becomes 07, and 123 stays 123.
    /// </summary>
    public void ApplyRank(int rank) => m_RankText.Value = rank.ToString("D2");
}

/// <summary>How far the next rank is.</summary>
public class UIUserRankGauge : UIUserBase
{
    Image m_GaugeImage;

    protected override void OnNotify(User user) => ApplyRank(user.RankGauge);

    public void ApplyRank(ExpGauge gauge) => m_GaugeImage.FillAmount = gauge.CalculateCurrentRatio();
}
