namespace Quorix.Plugins.CachedJava;

/// <summary>The form in which every facade calls the phone: the object, the method, the arguments.</summary>
public static class CachedJavaObjectExtension
{
    public static void Call(this CachedJavaObject obj, IJavaMethod method, params ReadOnlySpan<object?> args) =>
        method.Call(obj, args);

    public static T Call<T>(this CachedJavaObject obj, IJavaMethod<T> method, params ReadOnlySpan<object?> args) =>
        method.Call(obj, args);
}
