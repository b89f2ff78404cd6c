namespace Quorix.Plugins.CachedJava;

/// The form in which every facade calls the phone: the object, the method, the arguments.
public static class CachedJavaObjectExtension
{
    public static void Call(this CachedJavaObject obj, IJavaMethod method, params ReadOnlySpan<object?> args) =>
        method.Call(obj, args);

    public static T Call<T>(this CachedJavaObject obj, IJavaMethod<T> method, params ReadOnlySpan<object?> args) =>
        method.Call(obj, args);
}
