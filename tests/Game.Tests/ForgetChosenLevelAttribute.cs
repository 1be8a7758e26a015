using System.Reflection;
using Match3Engine;
using Xunit.v3;

namespace Brisvale.Game.Tests;

/// <summary>The choice of a level outlives the app. Left as it is, it would decide which board the next test begins with.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class ForgetChosenLevelAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test) =>
        (LevelLoadController.Match3Type, LevelLoadController.LevelKey, LevelLoadController.CurrentLevel) = (Match3Type.Default, "", 0);
}
