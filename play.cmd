@echo off
rem Builds the game and starts it.
if not exist "%~dp0src\Game.Desktop\bin\Release" echo Building the game. The first time this takes about a minute.
dotnet msbuild "%~dp0src\Game.Desktop" -restore -p:Configuration=Release -v:quiet -nologo || (pause & exit /b 1)
dotnet "%~dp0src\Game.Desktop\bin\Release\net10.0\rustland.dll" %*
