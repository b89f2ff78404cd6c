using Brevant.Net;

namespace Brevant;

// Listeners of the user's state. `UserManager` notifies them of the present value when they register, and then of each change until they unregister.

public interface IUserListener
{
    void InitializeNotify(User? user);
    void Notify(User user);
}

/// <summary>Notified of changes to the whole state, which is null before the login.</summary>
public interface IUserDataSetListener
{
    void InitializeNotify(UserDataSet? dataSet);
    void Notify(UserDataSet dataSet);
}

public interface IUserItemListener
{
    void InitializeNotify(UserItem? item);
    void Notify(UserItem? item);

    /// <summary>Changes only what is shown.</summary>
    void AddAmount(int amount);
}

public interface IUserGiftListener
{
    void InitializeNotify(UserGiftItem? gift);
    void Notify(UserGiftItem gift);
    void AddAmount(int amount);
}

public interface IUserOrnamentListener
{
    void InitializeNotify(UserOrnamentItem? ornament);
    void Notify(UserOrnamentItem ornament);
    void AddAmount(int amount);
}

public interface IUserOrnamentSetListener
{
    void InitializeNotify(UserOrnamentItemSet? set);
    void Notify(UserOrnamentItemSet set);
    void AddAmount(int amount);
}

public interface IUserRadioListener
{
    void Notify(Radio[] radios);
}

public interface IUserPellomaStatusListener
{
    void InitializeNotify(UserPellomaStatus? status);
    void Notify(UserPellomaStatus status);
    void NotifyLevelUp(UserPellomaStatus status, LevelUp levelUp);
}
