using Brevant.DesktopPhone;

namespace QuorixNative;

/// <summary>Messages that servers send to this device. Callbacks run on the main thread.</summary>
public static class NativePushService
{
    /// <summary>Notices for everybody.</summary>
    public const string DEFAULT_TOPIC = "android.oshirase";

    public static Action<string>? OnPushTokenReceived;
    public static Action<PushMessage>? OnPushMessageReceived;

    /// <summary>Calls back with whether this device can receive messages.</summary>
    public static void CheckAvailable(Action<bool> callback) =>
        PushSdk.GetToken(token =>
        {
            if (token is null)
                NativeLog.Context.Error("push messages: the service doesn't answer");
            callback(token is not null);
        });

    /// <summary>Registers for messages. Each message is reported once, however often this is called.</summary>
    public static void SetPushNotificationListeners()
    {
        PushSdk.TokenReceived -= OnTokenReceived;
        PushSdk.TokenReceived += OnTokenReceived;
        PushSdk.MessageReceived -= OnMessageReceived;
        PushSdk.MessageReceived += OnMessageReceived;
    }

    /// <summary>Requests the device's token. Without one the callback doesn't run.</summary>
    public static void GetToken(Action<string> callback) =>
        PushSdk.GetToken(token =>
        {
            if (token is not null)
                callback(token);
        });

    public static void SubscribeOshirase(Action? callback) => Subscribe(DEFAULT_TOPIC, callback);

    public static void UnsubscribeOshirase(Action? callback) => Unsubscribe(DEFAULT_TOPIC, callback);

    // The callback runs whatever the outcome.
    public static void Subscribe(string topicName, Action? callback) => PushSdk.Subscribe(topicName, true, callback);

    public static void Unsubscribe(string topicName, Action? callback) => PushSdk.Subscribe(topicName, false, callback);

    static void OnTokenReceived(string token) => OnPushTokenReceived?.Invoke(token);

    static void OnMessageReceived(PushMessage message) => OnPushMessageReceived?.Invoke(message);
}
